"""Writes the templates that put the models into the game."""

from export import ASSETS
from room import SEATS
from trophies import TROPHIES

FOLDER = ASSETS / "GameRoom"
FRAME_RATE = 30
ACTORS = ("Mascot", "Tail")  # have a state machine, and do something now and then


def _write(path, lines):
    file = FOLDER / f"{path}.xml"
    file.parent.mkdir(parents=True, exist_ok=True)
    file.write_text("\n".join(["<!-- Made by tools/rooms/make. -->", *lines]) + "\n")


def _path_of(part):
    return f"{part.name} pivot/{part.name}"


def _moving_parts(piece, path):
    for part in piece.parts:
        motion = f"GameRoom/Rooms/Motions/{part.motion}"
        animator = (
            f'<Animator machine="{motion}"/><GameRoomAnimHandler minInterval="2" maxInterval="6"/>'
            if part.motion in ACTORS
            else f'<Animator clip="{motion}" speed="{0.8 + 0.11 * piece.parts.index(part):.2f}"/>'
        )
        yield f'  <set path="{path}/{_path_of(part)}">{animator}</set>'


def _upgrade(piece, is_shown):
    path = f"modelHolder/{piece.name}"
    meshes = f'ThreeDimensionMeshes="{", ".join([".", *map(_path_of, piece.parts)])}"'
    meshes += ' TwoDimensionMeshes="outline"' if piece.outline else ""
    highlighter = "" if piece.name.startswith("Plant") else f'<RoomUpgradeHighlighter {meshes} FadeSpeed="1000"/>'
    yield f'  <set path="{path}" active="{str(is_shown).lower()}">{highlighter}</set>'
    yield from _moving_parts(piece, path)


def _furnished(room):
    yield f'<model file="models/rooms/{room.key}" layer="9">'
    yield from _moving_parts(room.shell, "shell")
    for name, piece in room.upgrades.items():
        yield from _upgrade(piece, name in room.levels[min(room.levels)])
    yield '  <object name="Locators">'
    for seat, ((x, z, yaw), pose) in enumerate(zip(SEATS, room.poses)):
        yield (
            f'    <use template="Characters/Location" name="seat {seat}" at="{x} 0 {z}" rotation="0 {180 + yaw} 0" '
            f'_locationType="Sitting{pose}" _quadMatcapTexture="models/rooms/{room.key}-light"/>'
        )
    yield "  </object>"
    x, y, z, width = room.shelf
    yield f'  <object name="Vornix_Container" at="{x} {y:g} {z}"><BoxCollider size="{width} 0.02 0.2"/></object>'
    yield '  <object name="tweenStartPoint" at="0 2 -2"/>'
    yield '  <object name="tweenCameraPoint" at="0 2.5 -5.8"/>'
    yield "</model>"


def _managed(room):
    first = min(room.levels)
    yield f'<use template="GameRoom/Rooms/Furnished/{room.name}" open="true">'
    yield f'  <GameRoomVisualsSubRoomManager startLevelForThisRoom="{first}" maxLevelForThisRoom="{room.last_level}" logoMaterial="models/rooms/logo"'
    yield '      particleTemplate="GameRoom/Effects/Spark" burstTemplate="GameRoom/Effects/Burst" modelHolder="./modelHolder"'
    yield f'      _locators="{", ".join(f"seat {seat}" for seat in range(len(SEATS)))}">'
    yield "    <upgrades>"
    for level in range(first + 1, max(room.levels) + 1):
        yield f'      <item upgradesList="{", ".join(room.levels[level])}"/> <!-- {level} -->'
    yield "    </upgrades>"
    yield "  </GameRoomVisualsSubRoomManager>"
    yield '  <use template="GameRoom/Effects/LogoRequester" name="logoImage"/>'
    for seat, (x, z, _) in enumerate(SEATS):
        yield f'  <use template="GameRoom/Training/Effect" name="trainingEffectElements {seat}" at="{x} 0 {z}"/>'
    yield "</use>"


def _upgrades_clip(room):
    """One level a frame. A key stands half a frame early, so that no rounding misses it."""
    first, last = min(room.levels), max(room.levels)
    yield f'<clip length="{(last - first) / FRAME_RATE:.5f}">'
    for name in room.upgrades:
        shown = [name in room.shown_at(level) for level in range(first, last + 1)]
        keys = [
            f"{max(step - 0.5, 0) / FRAME_RATE:.4f}: {str(now).lower()}"
            for step, now in enumerate(shown)
            if not step or now != shown[step - 1]
        ]
        yield f'  <track path="modelHolder/{name}" field="active" keys="{"; ".join(keys)}"/>'
    yield "</clip>"


def _background(room):
    """Fully furnished, and so far back that a person at the origin stands before the desks."""
    yield f'<model file="models/rooms/{room.key}" at="0 0 2.2">'
    for name in room.upgrades:
        if name not in room.shown_at(max(room.levels)):
            yield f'  <set path="modelHolder/{name}" active="false"/>'
    yield "</model>"


def _corner(room):
    yield '<object layer="9">'
    yield f'  <model file="models/rooms/{room.key}">'
    yield from ("  " + line for line in _moving_parts(room.shell, "shell"))
    yield "  </model>"
    yield '  <object name="camera" at="0 2 -7" rotation="7 0 0"><Camera fieldOfView="25" nearPlane="1" farPlane="30" layers="9"/></object>'
    yield f'  <use template="Characters/Location" name="CLSetting" at="0 0.015 -0.7" rotation="0 180 0" _quadMatcapTexture="models/rooms/{room.key}-light"/>'
    yield '  <object name="spawnPoint" at="0 0.015 -0.7" rotation="0 180 0"/>'
    yield '  <object name="characterParent"/>'
    yield "</object>"


def save_room(room):
    if not room.upgrades:
        return _write(f"Rooms/{room.name}", _corner(room))
    _write(f"Rooms/Furnished/{room.name}", _furnished(room))
    _write(f"Rooms/{room.name}", _managed(room))
    _write(f"Rooms/Upgrades/{room.name}", _upgrades_clip(room))
    _write(f"Rooms/Backgrounds/{room.name}", _background(room))


def save_trophies():
    for name in TROPHIES:
        _write(f"Trophies/{name}", [f'<model file="models/rooms/trophy-{name.lower()}" layer="9"/>'])
