#include <benchmark/benchmark.h>

#include "engine/draw/Screen.h"
#include "engine/platform/Memory.h"
#include "engine/platform/PngFile.h"
#include "engine/ui/RawImage.h"
#include "game/ui/framework/PageManager.h"
#include "tests/game/support/RunningGame.h"

namespace vexa {
namespace {

constexpr int kSide = 1024;

/// Shaded stripes, which pack about as well as a logo or a shirt.
std::string PackedPictureNumber(int number) {
  Bitmap picture(kSide, kSide);
  for (int y = 0; y < kSide; ++y)
    for (int x = 0; x < kSide; ++x)
      picture.At(x, y) = {std::uint8_t((x + y) / 96 * 50), std::uint8_t(y / 4), std::uint8_t(number), 255};
  return picture.ToPng();
}

double Megabytes(std::size_t bytes) { return bytes / double(1 << 20); }

/// Within 240 MB, with every picture still held. The figures are the process's: run it alone.
void HomeAfter200PicturesOf1024(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  Screen::Picture();
  state.counters["MB before"] = Megabytes(Memory::ResidentBytes());

  const Ref<RawImage> image = Object::Create("picture", PageManager::Instance()->pageHolder)->Add<RawImage>();
  std::vector<Ref<Texture>> held;
  std::size_t packedBytes = 0, mostBytes = 0;
  for (auto _ : state) {
    const std::string packed = PackedPictureNumber(static_cast<int>(held.size()));
    packedBytes += packed.size();
    const Job<Ref<Texture>> decoded = PngFile::Decode(packed);
    game.app->Step();
    image->SetTexture(held.emplace_back(decoded.Result()));
    // In turn as it is, halved, and on a shared page.
    image->GetObject().SetSize(Vec2(kSide >> (held.size() % 3)));
    Screen::Draw();
    mostBytes = std::max(mostBytes, Memory::ResidentBytes());
  }

  game.Open(PageState::HOME);
  Screen::Picture();
  state.counters["MB after"] = Megabytes(Memory::ResidentBytes());
  state.counters["MB at most"] = Megabytes(mostBytes);
  state.counters["MB packed"] = Megabytes(packedBytes);
}
BENCHMARK(HomeAfter200PicturesOf1024)->Iterations(200)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace vexa
