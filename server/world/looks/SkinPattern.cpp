/*
 * Computes the colour of a single point of a pattern from its position, two colours and a seed.
 * PatternColour sets up a Pixel, which derives a dark and a light shade from the paint, and runs
 * the painter that the look's pattern selects; the painter lays coats on `colour`, later ones over
 * earlier ones. Shapes are signed distances that Coat turns into soft edges, and repetition comes
 * from Lane, Off and Away. Nothing is kept between calls: randomness is a hash of cell numbers and
 * seed, so neighbouring points agree on a shape in whatever order they are computed.
 */
#include "server/world/looks/SkinPattern.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <numbers>

namespace server {
namespace {

constexpr float kTurn = 2 * std::numbers::pi_v<float>;
constexpr Rgb kWhite = {1, 1, 1}, kBlack = {0.04f, 0.04f, 0.07f};

// Red isn't masked, so the top eight bits must be empty, or red would exceed 1. 0xFF8000 becomes
// 1, about 0.5 and 0.
Rgb Unpacked(std::uint32_t code) { return {(code >> 16) / 255.f, (code >> 8 & 0xFF) / 255.f, (code & 0xFF) / 255.f}; }

Rgb Mix(Rgb from, Rgb to, float share) {
  // The clamp lets painters pass steep or open-ended shares, such as a distance times 55, without
  // checking their range.
  share = std::clamp(share, 0.f, 1.f);
  const auto mix = [&](float a, float b) { return a + (b - a) * share; };
  return {mix(from.red, to.red), mix(from.green, to.green), mix(from.blue, to.blue)};
}

// The cast cuts towards zero, so negatives need one less: -0.3 is cut to 0, which lies above it,
// and becomes -1. Without this, the cells on either side of 0 would merge.
int Floor(float value) { return static_cast<int>(value) - (value < static_cast<int>(value)); }
float Length(float x, float y) { return std::sqrt(x * x + y * y); }
float Sine(float turns) { return std::sin(kTurn * turns); }
/// The number of the nearest multiple of `period`, and how far past it the value lies.
int Lane(float value, float period) { return Floor(value / period + 0.5f); }
// From minus half a period to plus half. For 0.27 and a period of 0.1 the lane is 3 and this is
// -0.03; Away makes it 0.03.
float Off(float value, float period) { return value - period * Lane(value, period); }
float Away(float value, float period) { return std::abs(Off(value, period)); }

/// One pixel, onto which a pattern lays its coats. A distance is negative where the coat covers.
class Pixel {
 public:
  // `size` is the width of the soft edge in the units of x and y. It must be above 0, since Coat
  // divides by it.
  Pixel(const SkinLook& look, int seed, float x, float y, float size)
      : x(x),
        y(y),
        paint(Unpacked(look.paint)),
        accent(Unpacked(look.accent)),
        dark(Mix(paint, kBlack, 0.58f)),
        light(Mix(paint, kWhite, 0.42f)),
        colour(paint),
        seed_(seed),
        size_(size) {}

  void Coat(Rgb coat, float distance, float strength = 1) {
    // Full cover from half a pixel inside the edge, none from half a pixel outside, and half on
    // the edge itself. With a size of 0.01, distances of -0.005, 0 and 0.005 give 1, 0.5 and 0.
    colour = Mix(colour, coat, strength * std::clamp(0.5f - distance / size_, 0.f, 1.f));
  }
  void Line(Rgb coat, float distance, float width, float strength = 1) {
    // Taking the absolute distance turns an edge into a band centred on it: a width of 0.02 covers
    // -0.01 to 0.01.
    Coat(coat, std::abs(distance) - width / 2, strength);
  }
  /// From dark over the paint to the accent.
  Rgb Ramp(float share) const { return share < 0.5f ? Mix(dark, paint, share * 2) : Mix(paint, accent, share * 2 - 1); }
  /// One of the four colours by a number from 0 to 1.
  Rgb Pick(float share) const { return share < 0.3f ? dark : share < 0.62f ? paint : share < 0.84f ? light : accent; }

  /// From 0 to 1, always the same for the same numbers.
  float Random(int column, int row, int salt = 0) const {
    // Unsigned arithmetic wraps, so negative columns and rows work too. A seed has 16 salts to
    // itself; salt 16 of seed 1 would equal salt 0 of seed 2.
    std::uint32_t bits = column * 0x9E3779B1u + row * 0x85EBCA77u + (seed_ * 16 + salt) * 0xC2B2AE3Du;
    bits = (bits ^ bits >> 15) * 0x2C1B3C6Du;
    bits = (bits ^ bits >> 13) * 0x297A2D39u;
    // The upper 24 bits fit a float exactly, so the result stays below 1; rounding all 32 could
    // reach it.
    return static_cast<float>(bits >> 8) * 0x1p-24f;
  }

  /// Smooth noise around 0 with lumps of that width and height. It changes about as fast as a distance does.
  float Noise(float width, float height, int salt = 0) const {
    // Flat at both ends, so that no crease shows where two noise cells meet.
    const auto ease = [](float t) { return t * t * (3 - 2 * t); };
    // The lattice is skewed, which keeps the lumps from lining up with the axes.
    const float u = (x + 0.3f * y) / width, v = y / height + 0.23f * x / width;
    const int column = Floor(u), row = Floor(v);
    const auto along = [&](int at) {
      return std::lerp(Random(column, at, salt), Random(column + 1, at, salt), ease(u - column));
    };
    // The values blended lie between 0 and 1, so the result stays within half of `height` either
    // way: 0.3 gives -0.15 to 0.15.
    return (std::lerp(along(row), along(row + 1), ease(v - row)) - 0.5f) * height;
  }
  float Clouds(float size, int salt = 0) const {
    // Uses `salt` and the one after it, so callers that want independent clouds step by 2. The sum
    // stays within two thirds of `size` either way.
    return Noise(size * 1.6f, size, salt) + Noise(size / 2, size / 3, salt + 1);
  }

  struct Cell {
    float own;     // a random number
    float dx, dy;  // from its middle
    float border;  // about the distance to the next cell
  };
  /// The nearest of points strewn `size` apart.
  Cell Nearest(float size, int salt = 0) const {
    Cell cell{};
    // Just larger than the distances that occur at the spacings used here, the widest being 0.26.
    float nearest = 9, second = 9;
    for (int row = Floor(y / size) - 1; row <= Floor(y / size) + 1; ++row) {
      for (int column = Floor(x / size) - 1; column <= Floor(x / size) + 1; ++column) {
        // A cell's point is placed by two salts, `salt` and the next, so separate layers need
        // salts 2 apart.
        const float across = Random(column, row, salt), up = Random(column, row, salt + 1);
        const float dx = x - (column + across) * size, dy = y - (row + up) * size, distance = Length(dx, dy);
        // This must come before `nearest` changes, since a new nearest point pushes the old one to
        // second. With 0.05 and 0.08 known, a point at 0.03 makes them 0.03 and 0.05.
        second = std::min(second, std::max(nearest, distance));
        if (distance < nearest) cell = {.own = Away(across + up, 0.1f) * 20, .dx = dx, .dy = dy, .border = 0};
        nearest = std::min(nearest, distance);
      }
    }
    // Zero where two points are equally near. Walking straight from one to the other changes the
    // difference twice as fast as the distance, hence the half.
    cell.border = (second - nearest) / 2;
    return cell;
  }

  const float x, y;
  // Members are initialised in the order declared here: `dark`, `light` and `colour` read `paint`,
  // so it has to stand before them.
  const Rgb paint, accent, dark, light;
  Rgb colour;

 private:
  int seed_;
  float size_;
};

float Sparkle(float dx, float dy, float radius) {
  // A star with four points and hollow sides. The edge crosses the axes at `radius` and the
  // diagonals at a quarter of it in both directions. `radius` must be above 0.
  return (std::sqrt(std::abs(dx) / radius) + std::sqrt(std::abs(dy) / radius) - 1) * radius * 0.6f;
}

void Banner(Pixel& p) {
  const float cloth = p.y + 0.03f * Sine(p.x * 1.6f) - 0.16f * p.x;
  p.colour = Mix(p.dark, p.paint, 0.9f + 0.3f * Sine(p.x * 1.6f + 0.25f));
  p.Line(p.accent, Off(cloth - 0.1f, 0.22f), 0.115f);
  p.Line(p.dark, Away(cloth - 0.1f, 0.22f) - 0.042f, 0.008f);
  // The sum of both offsets makes diamonds along the middle of the stripes, and 0.707 scales it to
  // a true distance.
  p.Coat(p.dark, (Away(p.x, 0.08f) + Away(cloth - 0.1f, 0.22f) - 0.032f) * 0.707f);
}

void Bricks(Pixel& p) {
  const int row = Lane(p.y, 0.06f);
  // Half a brick of 0.14 per row gives the staggered bond, and every second row lines up again.
  const float along = p.x + 0.07f * row, own = p.Random(Lane(along, 0.14f), row);
  p.colour = own > 0.8f ? p.accent : Mix(Mix(p.dark, p.light, own), p.paint, 0.5f + Off(p.y, 0.06f) * 9);
  // `min` joins the two kinds of joint. Both begin 0.005 before a brick's edge, so the mortar is
  // 0.01 wide.
  p.Coat(p.dark, std::min(0.065f - Away(along, 0.14f), 0.025f - Away(p.y, 0.06f)));
}

void Camouflage(Pixel& p) {
  // The added constant shrinks a coat to less than half of the area, so the paint below still
  // shows.
  p.Coat(p.light, p.Clouds(0.12f) + 0.012f);
  p.Coat(p.accent, p.Clouds(0.11f, 2) + 0.016f);
  p.Coat(p.dark, p.Clouds(0.08f, 4) + 0.018f);
}

void Chevrons(Pixel& p) {
  // Folding y makes the slant reverse at regular heights, which bends straight bands into
  // chevrons.
  const float along = p.x + Away(p.y - 0.14f, 0.5f) * 0.9f;
  p.colour = p.Ramp(0.42f + 0.2f * p.x);
  p.Line(p.dark, Off(along, 0.24f), 0.13f);
  p.Line(p.accent, Off(along, 0.24f), 0.05f);
  p.Line(p.light, Off(along + 0.12f, 0.24f), 0.02f);
}

void Circuit(Pixel& p) {
  // The clamped fold shifts a trace by 0.05 over a short diagonal, which is exactly one lane, so
  // traces run on into their neighbours' lanes.
  const float bent = p.y + std::clamp(Away(p.x, 0.5f), 0.1f, 0.15f), across = Off(bent, 0.05f);
  const int lane = Lane(bent, 0.05f);
  const float along = Off(p.x + p.Random(lane, 0), 0.4f), pad = Length(std::abs(along) - 0.16f, across);
  p.colour = p.Ramp(0.2f + 0.12f * p.x);
  // `max` cuts the trace to a length. An odd negative lane gives -1, which still counts as true,
  // so the alternation holds on both sides of 0.
  p.Coat(lane % 2 ? p.paint : p.accent, std::max(std::abs(across) - 0.005f, std::abs(along) - 0.15f));
  p.Line(p.accent, pad - 0.012f, 0.009f);
}

void Contours(Pixel& p) {
  const float height = p.Noise(0.4f, 0.3f) + p.Noise(0.15f, 0.12f, 1) + 0.2f * p.y;
  // Shifting by half a step puts the changes of shade at multiples of 0.025, right under the lines
  // drawn next. Every fourth line is then covered by a wider accent one.
  p.colour = Mix(p.dark, p.light, 0.5f + 0.14f * Lane(height + 0.0125f, 0.025f));
  p.Line(p.dark, Off(height, 0.025f), 0.004f);
  p.Line(p.accent, Off(height, 0.1f), 0.008f);
}

void Cracks(Pixel& p) {
  const Pixel::Cell cell = p.Nearest(0.11f);
  const float crack = cell.border + p.Noise(0.02f, 0.02f) * 0.25f;
  p.colour = Mix(p.paint, Mix(p.dark, p.paint, cell.own * 0.4f), crack * 55);
  p.Coat(p.accent, crack - 0.0035f);
}

void Crosses(Pixel& p) {
  const float u = (p.x + p.y) * 0.707f, v = (p.x - p.y) * 0.707f, a = Away(u, 0.12f), b = Away(v, 0.12f);
  // The inner `min` joins two endless bars and the `max` cuts them off at 0.04. The same shape,
  // grown by 0.008 and laid first, is the outline.
  const float cross = std::max(std::min(a, b) - 0.011f, std::max(a, b) - 0.04f);
  p.colour = p.Ramp(0.4f + 0.4f * p.y);
  p.Coat(kBlack, cross - 0.008f);
  p.Coat((Lane(u, 0.12f) + Lane(v, 0.12f)) % 2 ? p.accent : p.paint, cross);
}

void Dazzle(Pixel& p) {
  const Pixel::Cell cell = p.Nearest(0.26f);
  // The cell's random number serves as an angle in turns; a quarter turn more gives the cosine.
  // That turns the stripes differently from cell to cell.
  const float along = cell.dx * Sine(cell.own) + cell.dy * Sine(cell.own + 0.25f);
  p.Line(cell.own < 0.5f ? p.accent : p.dark, Off(along, 0.06f), 0.03f);
  p.Coat(kBlack, cell.border - 0.003f);
}

void Diamonds(Pixel& p) {
  const float u = p.x * 0.55f + p.y * 0.83f, v = p.x * 0.55f - p.y * 0.83f;
  const int kind = (Lane(u, 0.09f) + Lane(v, 0.09f)) % 2;
  p.colour = Mix(kind ? p.dark : p.paint, kind ? p.paint : p.light, 0.3f + (Off(u, 0.09f) - Off(v, 0.09f)) * 5);
  p.Coat(p.accent, 0.042f - std::max(Away(u, 0.09f), Away(v, 0.09f)));
  if (kind) p.Coat(p.accent, Sparkle((Off(u, 0.09f) + Off(v, 0.09f)) * 0.7f, Off(u, 0.09f) - Off(v, 0.09f), 0.03f));
}

void Drips(Pixel& p) {
  const auto run = [&](Rgb coat, float level, int salt) {
    // Squaring the random number makes most drips short and few long. They hang towards smaller y.
    const float along = p.x + 0.02f * salt, end = level - 0.26f * std::pow(p.Random(Lane(along, 0.055f), 0, salt), 2.f);
    // Capping the height at 0 measures from the tip below it and from the centre line above it,
    // which gives a column with a round end.
    const float drip = Length(Off(along, 0.055f), std::min(p.y - end, 0.f)) - 0.016f;
    p.Coat(coat, std::min(drip, level + 0.012f - 0.012f * Sine(along / 0.055f + 0.25f) - p.y));
  };
  p.colour = Mix(p.dark, kBlack, 0.3f);
  // The accent reaches lower and goes first, so that the paint runs over it.
  run(p.accent, 0.04f + 0.16f * p.x, 1);
  run(p.paint, 0.2f + 0.1f * p.x, 0);
}

void Flames(Pixel& p) {
  const float heat = p.Noise(0.34f, 0.04f) * 1.6f + p.Noise(0.1f, 0.025f, 1) - 0.04f * p.x;
  p.colour = p.dark;
  // The three coats have rising thresholds of heat, -0.018, 0.002 and 0.02, so each hotter one
  // lies inside the one before and has to follow it.
  p.Coat(p.paint, -0.018f - heat);
  p.Coat(Mix(p.paint, p.accent, 0.55f), 0.002f - heat);
  p.Coat(Mix(p.accent, {1, 0.95f, 0.6f}, heat * 12), 0.02f - heat);
}

void Grid(Pixel& p) {
  p.Coat(p.dark, std::min(Away(p.x, 0.05f), Away(p.y, 0.05f)) - 0.002f, 0.5f);
  p.Coat(p.light, std::min(Away(p.x, 0.2f), Away(p.y, 0.2f)) - 0.004f);
  p.Coat(p.accent, std::max(Away(p.y - 0.3f, 0.4f) - 0.014f, Away(p.x + p.y, 0.1f) - 0.032f));
}

void Guilloche(Pixel& p) {
  p.colour = Mix(p.light, p.paint, 0.5f + p.x);
  for (const float phase : {0.f, 0.25f, 0.5f, 0.75f})
    p.Line(p.dark, Off(p.y + 0.06f * Sine(p.x * 2.6f + phase), 0.17f), 0.005f, 0.8f);
  const float seal = Length(Off(p.x - 0.1f, 0.6f), Off(p.y - 0.3f, 0.46f));
  p.Line(p.accent, seal - 0.085f, 0.018f);
  p.Coat(p.accent, Sparkle(Off(p.x - 0.1f, 0.6f), Off(p.y - 0.3f, 0.46f), 0.08f));
}

void Halftone(Pixel& p) {
  const float dot = Length(Off((p.x + p.y) * 0.707f, 0.045f), Off((p.x - p.y) * 0.707f, 0.045f));
  // The radius is what is subtracted from `dot`. Dark dots grow towards negative x and accent dots
  // towards positive x, and both vanish in between.
  p.Coat(p.dark, dot + 0.036f * p.x + 0.02f * p.y);
  p.Coat(p.accent, dot - 0.04f * p.x - 0.02f * p.y);
}

void Hazard(Pixel& p) {
  p.colour = Mix(p.paint, p.accent, p.x * 0.6f);
  const float panel = Away(p.x + 0.85f + p.y * 0.4f, 0.95f) - 0.28f;
  p.Coat(kBlack, std::max(Away((p.x - p.y) * 0.707f, 0.085f) - 0.021f, panel));
  p.Line(kBlack, panel - 0.01f, 0.02f);
  p.Line(kWhite, panel - 0.04f, 0.012f);
}

void Hexagons(Pixel& p) {
  constexpr float kWidth = 0.09f, kHeight = kWidth * 1.732f;
  // The centres of a honeycomb are two rectangular grids, one shifted by half a cell. This picks
  // the grid whose centre is nearer, and the shift below moves that centre onto a multiple of the
  // period.
  const bool odd = Length(Off(p.x, kWidth), Off(p.y, kHeight)) >
                   Length(kWidth / 2 - Away(p.x, kWidth), kHeight / 2 - Away(p.y, kHeight));
  const float x = p.x + odd * kWidth / 2, y = p.y + odd * kHeight / 2;
  // Distance from the centre measured across the sides, so it equals kWidth / 2 all along the
  // hexagon's edge.
  const float out = std::max(Away(x, kWidth), Away(x, kWidth) * 0.5f + Away(y, kHeight) * 0.866f);
  p.colour = p.Ramp(std::clamp(0.15f + 0.7f * p.Random(Lane(x, kWidth), Lane(y, kHeight), odd) + 0.3f * p.x, 0.f, 1.f));
  p.Coat(Mix(p.dark, kBlack, 0.5f), kWidth / 2 - 0.005f - out);
}

void Marble(Pixel& p) {
  const float flow = p.y + 0.3f * p.x + 1.3f * p.Noise(0.3f, 0.24f) + p.Noise(0.09f, 0.08f, 1);
  p.colour = p.Ramp(0.5f + 0.5f * Sine(flow * 4.5f));
  p.Line(p.light, Off(flow, 0.111f), 0.012f);
}

void Mesh(Pixel& p) {
  const float u = (p.x + p.y) * 0.707f, v = (p.x - p.y) * 0.707f;
  p.colour = Mix(p.dark, p.accent, p.Clouds(0.2f) * 9);
  // The second direction lies over the first. A wire's wide, half-clear shadow comes before the
  // wire, whose shade changes across its width to look round.
  for (const float wire : {Off(u + 0.005f * Sine(v / 0.14f), 0.07f), Off(v + 0.005f * Sine(u / 0.14f), 0.07f)}) {
    p.Line(kBlack, wire, 0.02f, 0.6f);
    p.Line(Mix(p.paint, kWhite, 0.4f + wire * 60), wire, 0.012f);
  }
}

void Morse(Pixel& p) {
  const int row = Lane(p.y, 0.05f);
  const float along = p.x + p.Random(row, 0), own = p.Random(Lane(along, 0.12f), row, 1);
  // A slot of 0.12 holds either one dash, 0.034 to each side of its middle, or two dots at -0.03
  // and 0.03.
  const float sign = own < 0.5f ? std::max(Away(along, 0.12f) - 0.034f, 0.f) : Off(along + 0.03f, 0.06f);
  p.colour = p.Ramp(0.32f + 0.16f * p.x);
  p.Coat(row % 3 ? p.light : p.accent, Length(sign, Off(p.y, 0.05f)) - 0.012f);
}

void Pickets(Pixel& p) {
  const float along = p.x - 0.25f * p.y;
  p.Line(p.dark, Off(along, 0.11f), 0.045f);
  p.Line(p.accent, Off(along + 0.055f, 0.33f), 0.03f);
}

void Pines(Pixel& p) {
  p.colour = Mix(p.light, p.accent, 0.4f + p.y * 4);
  for (int row = 0; row < 5; ++row) {
    const float along = p.x + 0.037f * row;
    // How far the point lies below the tree's top. The half width grows with it, and the jumps of
    // Off cut that slope into branches. Rows go from the highest and palest to the lowest, which
    // covers them.
    const float down = 0.1f - 0.07f * row + 0.05f * p.Random(Lane(along, 0.08f), row) - p.y;
    p.Coat(Mix(p.light, p.dark, 0.3f + 0.17f * row), Away(along, 0.08f) - 0.36f * down - 0.3f * Off(down, 0.025f));
  }
}

void Pixels(Pixel& p) {
  const auto blocks = [&](float size) { return p.Random(Lane(p.x, size * 1.5f), Lane(p.y, size)); };
  // Three block sizes are summed, and the sum of 0 to 3 is stretched past both ends, so that dark
  // and accent come up often enough.
  p.colour = p.Pick((blocks(0.022f) + blocks(0.044f) + blocks(0.066f)) * 0.6f - 0.38f);
}

void Plaid(Pixel& p) {
  for (const float along : {p.x, p.y}) {
    // Coats that let the ground through make crossings darker: 0.55 once, but 1 - 0.45 * 0.45,
    // about 0.8, where two bands meet.
    p.Line(p.dark, Off(along, 0.18f), 0.08f, 0.55f);
    p.Line(p.light, Off(along, 0.18f), 0.008f, 0.7f);
    p.Line(p.accent, Off(along + 0.09f, 0.18f), 0.014f, 0.8f);
  }
}

void Plasma(Pixel& p) {
  // The noise passes through 0 along winding curves, so its absolute value acts as a distance to a
  // bolt. The glow falls to about half at 0.01.
  const float bolt = std::min(std::abs(p.Clouds(0.16f)), std::abs(p.Clouds(0.2f, 2)));
  p.colour = p.Ramp(0.12f + 0.88f * std::exp(-bolt * 70));
  p.Coat(Mix(p.accent, kWhite, 0.7f), bolt - 0.0012f);
}

void Racing(Pixel& p) {
  // Half the side of a chequer. It shrinks from 0.025, a full square, as `along` grows, and
  // reaches 0 at about -0.03, where the squares are gone.
  const float along = p.x - 0.4f * p.y, fading = 0.012f - 0.045f * (along + 0.3f);
  p.Line(p.accent, p.y - 0.1f, 0.06f);
  p.Line(kWhite, p.y - 0.1f, 0.025f);
  p.Coat(kWhite, along + 0.425f);
  if ((Lane(along, 0.05f) + Lane(p.y, 0.05f)) % 2)
    p.Coat(kBlack, std::max(Away(along, 0.05f), Away(p.y, 0.05f)) - fading);
}

void Rain(Pixel& p) {
  const float across = (p.x - p.y) * 0.707f;
  const int lane = Lane(across, 0.026f);
  const float along = Off((p.x + p.y) * 0.707f + p.Random(lane, 0), 0.24f);
  p.colour = p.Ramp(0.34f + p.Clouds(0.2f) * 2.5f);
  p.Coat(lane % 3 ? p.light : p.accent,
         Length(Off(across, 0.026f), std::max(std::abs(along) - 0.07f, 0.f)) - 0.004f + along * 0.05f);
}

void Redacted(Pixel& p) {
  const int row = Lane(p.y, 0.045f);
  const float along = p.x + p.Random(row, 0), own = p.Random(Lane(along, 0.2f), row, 1);
  const float end = Away(along, 0.2f) - 0.09f, word = std::max(end, Away(along, 0.034f + 0.02f * own) - 0.015f);
  p.Coat(p.light, std::max(word, Away(p.y, 0.045f) - 0.006f));
  if (own > 0.5f) p.Coat(own > 0.8f ? p.accent : kBlack, std::max(end, Away(p.y, 0.045f) - 0.017f));
}

void Rings(Pixel& p) {
  const float out = Length(p.x - 0.7f, p.y - 0.3f);
  p.colour = p.Ramp(0.62f + 0.3f * Sine(out * 1.3f) + Off(out, 0.09f) * 5);
  p.Line(p.dark, Off(out + 0.045f, 0.09f), 0.008f);
}

void Rust(Pixel& p) {
  const float eaten = p.Clouds(0.16f) + p.Noise(0.016f, 0.014f, 3);
  const float across = Away(p.x, 0.27f), seam = std::min(across, Away(p.y, 0.2f));
  p.colour = Mix(p.accent, p.light, p.Random(Floor(p.x / 0.27f), Floor(p.y / 0.2f)) * 0.6f);
  // Covers where `eaten` is negative, with the paint at the rim and darker further in.
  p.Coat(Mix(p.paint, p.dark, -eaten * 14), eaten);
  p.Coat(p.dark, std::min(seam - 0.003f, Length(across - 0.022f, Off(p.y, 0.04f)) - 0.006f));
}

void Scales(Pixel& p) {
  constexpr float kRadius = 0.075f;
  // Each row lies over the one above it, so the lowest that reaches here is seen.
  for (int row = Floor(p.y / (kRadius * 0.6f)) + 1; row >= Floor(p.y / (kRadius * 0.6f)) - 1; --row) {
    // Shifting by one radius per row staggers the scales, as they repeat every two radii.
    const float out = Length(Off(p.x + row * kRadius, kRadius * 2), p.y - row * kRadius * 0.6f);
    p.Coat(p.Ramp(out / kRadius * 0.62f + 0.16f * p.x), out - kRadius);
    p.Line(p.accent, out - kRadius, 0.008f);
    p.Line(p.light, out - kRadius * 0.68f, 0.004f);
  }
}

void Shards(Pixel& p) {
  const Pixel::Cell cell = p.Nearest(0.12f);
  p.colour = Mix(p.Pick(cell.own), p.light, (cell.dx * Sine(cell.own * 7) + cell.dy) * 6);
  p.Coat(p.dark, cell.border - 0.003f);
}

void Spiral(Pixel& p) {
  const float dx = (p.x + 0.3f) * 0.7f, dy = p.y - 0.26f, out = Length(dx, dy);
  // One trip around adds exactly 3, so the jump of atan2 leaves no seam at a period of 1, and
  // three arms appear. The dark disc laid last hides the crowded centre.
  const float arm = Off(std::atan2(dy, dx) / kTurn * 3 + std::sqrt(out) * 6 + p.Noise(0.06f, 0.05f) * 3, 1);
  p.colour = Mix(p.Ramp(0.55f + arm), kWhite, (arm - 0.36f) * 7);
  p.Coat(p.dark, out - 0.03f);
}

void Splatter(Pixel& p) {
  const auto flick = [&](Rgb coat, float spacing, int salt) {
    const Pixel::Cell cell = p.Nearest(spacing, salt);
    // Noise added to the radius makes the rim ragged; blots with a small random number may shrink
    // to nothing.
    p.Coat(coat, Length(cell.dx, cell.dy) - spacing * (0.36f * cell.own + 6 * p.Noise(0.025f, 0.025f, salt)));
  };
  flick(p.dark, 0.17f, 0);
  flick(p.accent, 0.08f, 2);
}

void Stars(Pixel& p) {
  const Pixel::Cell cell = p.Nearest(0.075f);
  p.colour = Mix(p.dark, p.light, 0.3f + p.Clouds(0.24f) * 3);
  p.Coat(cell.own > 0.5f ? p.accent : kWhite, Sparkle(cell.dx, cell.dy, 0.008f + 0.03f * cell.own * cell.own));
}

void Stickers(Pixel& p) {
  for (const int layer : {0, 2}) {
    const Pixel::Cell cell = p.Nearest(0.15f, layer);
    const float u = cell.dx * Sine(cell.own) + cell.dy * Sine(cell.own + 0.25f);
    const float v = cell.dy * Sine(cell.own) - cell.dx * Sine(cell.own + 0.25f);
    const float rim = layer ? Length(u, v) - 0.045f : std::max(std::abs(u) - 0.075f, std::abs(v) - 0.045f);
    const float hue = cell.own * 5;
    // Three sines a third of a turn apart give a hue of its own to a sticker, independent of the
    // look's colours.
    const Rgb print = {0.6f + 0.4f * Sine(hue), 0.5f + 0.4f * Sine(hue + 0.33f), 0.55f + 0.4f * Sine(hue + 0.67f)};
    p.Coat(kWhite, rim - 0.007f);
    p.Coat(print, rim);
    p.Coat(p.accent, layer ? Sparkle(u, v, 0.045f) : std::max(rim + 0.014f, Away(v, 0.028f) - 0.006f));
  }
}

void Strata(Pixel& p) {
  const float along = p.x + 0.4f * p.y + p.Noise(0.05f, 0.04f);
  const float depth = p.y + 0.1f * p.Random(Lane(along, 0.34f), 0) + 0.12f * p.x + p.Noise(0.2f, 0.04f, 1);
  p.colour = p.Pick(p.Random(Lane(depth, 0.032f), 1));
  p.Line(p.dark, Off(depth + 0.016f, 0.032f), 0.005f);
  p.Line(kBlack, Off(along + 0.17f, 0.34f), 0.01f);
}

void Tape(Pixel& p) {
  p.colour = p.dark;
  for (const float slant : {0.5f, -0.7f, 0.15f}) {
    const float across = Off(p.x + slant * p.y + slant, 0.31f);
    p.Line(kBlack, across, 0.135f, 0.5f);
    p.Line(Mix(slant < 0 ? p.accent : p.paint, p.light, 0.3f + p.Noise(0.08f, 0.012f) * 50), across, 0.12f);
  }
}

void Tiger(Pixel& p) {
  // The noise can take the girth below 0, and there a stripe breaks off.
  const float along = p.x - 0.5f * p.y + p.Noise(0.2f, 0.14f), girth = 0.018f + 0.6f * p.Noise(0.07f, 0.09f, 1);
  p.colour = Mix(p.paint, p.accent, 0.2f + 0.6f * p.x + p.Noise(0.4f, 0.3f, 2) * 2);
  p.Coat(Mix(p.dark, kBlack, 0.6f), Away(along, 0.09f) - girth);
}

void Tread(Pixel& p) {
  const float across = Away(p.y - 0.12f - 0.2f * p.x, 0.28f);
  p.colour = Mix(p.paint, p.accent, 0.3f - 0.7f * p.x + p.Clouds(0.1f) * 6);
  // `max` keeps what all three allow: slanted bars, inside a track reaching 0.095 from its middle,
  // with thin grooves left open along it. The bars mirror at the middle because `across` is folded
  // there.
  p.Coat(kBlack, std::max({Away(p.x + across, 0.06f) - 0.02f, across - 0.095f, 0.005f - Away(across, 0.05f)}));
}

void Waves(Pixel& p) {
  const float level = p.y + 0.016f * Sine(p.x * 5 + p.y * 4);
  p.colour = Mix(p.dark, p.light, 0.3f + 0.11f * Lane(level + 0.03f, 0.06f));
  p.Line(p.accent, Off(level, 0.06f), 0.008f);
}

void Weave(Pixel& p) {
  const bool over = (Lane(p.x, 0.04f) + Lane(p.y, 0.04f)) % 2;
  p.colour = Mix(over ? p.light : p.paint, p.dark, std::pow(Away(over ? p.x : p.y, 0.04f) * 44, 3.f));
  p.Line(p.accent, Off(p.x + 0.2f, 0.48f), 0.12f, 0.7f);
}

/// In the order of `Pattern`.
constexpr void (*kPainters[])(Pixel&) = {
    Banner,   Bricks, Camouflage, Chevrons, Circuit, Contours, Cracks, Crosses, Dazzle, Diamonds, Drips,
    Flames,   Grid,   Guilloche,  Halftone, Hazard,  Hexagons, Marble, Mesh,    Morse,  Pickets,  Pines,
    Pixels,   Plaid,  Plasma,     Racing,   Rain,    Redacted, Rings,  Rust,    Scales, Shards,   Spiral,
    Splatter, Stars,  Stickers,   Strata,   Tape,    Tiger,    Tread,  Waves,   Weave};
// Catches a painter too few or too many, but not two in the wrong order.
static_assert(std::size(kPainters) == static_cast<std::size_t>(Pattern::Weave) + 1);

}  // namespace

Rgb PatternColour(const SkinLook& look, int seed, float x, float y, float pixel) {
  Pixel painted(look, seed, x, y, pixel);
  // The index isn't checked, so `pattern` has to be one of the enumerators.
  kPainters[static_cast<int>(look.pattern)](painted);
  return painted.colour;
}

}  // namespace server
