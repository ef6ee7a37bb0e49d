"""assets/Clips/Maps/<key>.xml: a map's models, idle cameras and encounters; and the plain model that collides."""

import math

import numpy as np

import encounters
import glb
import layout
from kit import ASSETS
from scenery import MAPS, built

TEAMS = {"t": "terrorists", "ct": "counterTerrorists"}


def numbers(values):
    return " ".join(f"{round(float(value), 2) + 0:g}" for value in values)


def facing(start, end):
    x, y, z = np.subtract(end, start)
    return -math.degrees(math.atan2(y, math.hypot(x, z))), math.degrees(math.atan2(x, z)), 0


def indented(lines):
    return ["  " + line for line in lines]


def element(step, is_first):
    """On one line. The first is turned the way its actor faces, so what lies below it is turned back."""
    turn = round(facing(step.point, step.aim)[1]) if is_first else 0
    cosine, sine = math.cos(math.radians(turn)), math.sin(math.radians(turn))

    def child(name, point, content=""):
        x, y, z = point - step.point
        opening = f'<object name="{name}" at="{numbers((x * cosine - z * sine, y, x * sine + z * cosine))}"'
        return f"{opening}>{content}</object>" if content else f"{opening}/>"

    if step.kind == "Wait":
        least, most = (numbers([seconds]) for seconds in step.seconds)
        name, content = "Wait", f'<WaitElement minWaitSeconds="{least}" maxWaitSeconds="{most}"/>'
    elif step.kind == "Jump":
        name = "Jump"
        content = '<JumpElement _jumpStart="Start" _jumpEnd="End" _arcHeight="0.4" _speed="5.5"/>'
        content += child("Start", step.point) + child("End", step.landing)
    elif step.bomb is not None:
        name, content = "Bomb Spot", '<WaypointElement _canPlaceBombHere="true"/>' + child("Bomb", step.bomb)
    else:
        name = "Waypoint"
        content = "<WaypointElement/>" if step.kind == "Run" else f'<WaypointElement _traversalType="{step.kind}"/>'
    content += child("Aim Target", step.aim, '<AimTarget canUseScopeHere="true"/>' if step.scope else "<AimTarget/>")
    rotation = f' rotation="0 {turn} 0"' if turn else ""
    return f'<object name="{name}" at="{numbers(step.point)}"{rotation}>{content}</object>'


def route(name, steps):
    return [f'<object name="{name}">', "  <Path/>", *indented(element(step, not index) for index, step in enumerate(steps)), "</object>"]


def name_of(encounter):
    return f"{encounter.area} {encounter.side.upper()}"


def staged(encounter):
    own, other = encounter.side, "ct" if encounter.side == "t" else "t"
    groups = {"Lane": encounter.lanes, "Post": encounter.posts, "Latecomer": encounter.latecomers}
    names = {kind: ", ".join(f"{kind} {number + 1}" for number in range(len(routes))) for kind, routes in groups.items()}
    support = {"mapArea": encounter.area, "povTerrorist" if own == "t" else "povCounterTerrorist": "true",
               "terroristCount": 5, "counterTerroristCount": 5, "molotov": "true", "smoke": "true",
               f"{own}CountBeforeKeyEvent": len(encounter.lanes), f"{other}CountBeforeKeyEvent": len(encounter.posts)}
    if encounter.latecomers:
        deeds = ("bombPlacement", "killGuyWhoIsPlacingBomb") if own == "t" else ("bombDeffusement", "killGuyWhoIsDiffusingBomb")
        support |= {f"{other}CountAfterKeyEvent": len(encounter.latecomers), **dict.fromkeys(deeds, "true")}
    return [f'<use template="Clips/Encounter" name="{name_of(encounter)}">',
            "  <DynamicGuardEncounter>",
            "    <support " + " ".join(f'{key}="{value}"' for key, value in support.items()) + "/>",
            "    <_allSpawnLocations>",
            f'      <mapArea mapArea="{encounter.area}"/>',
            f'      <{TEAMS[own]} paths="{names["Lane"]}"/>',
            f'      <{TEAMS[other]} paths="{names["Post"]}" spawnLocationsAfterKeyEvent="{names["Latecomer"]}"/>',
            "    </_allSpawnLocations>",
            "  </DynamicGuardEncounter>",
            f'  <set path="Smoke" at="{numbers(encounter.smoke)}"/>',
            f'  <set path="Molotov" at="{numbers(encounter.fire)}"/>',
            *indented(line for kind, routes in groups.items() for number, steps in enumerate(routes)
                      for line in route(f"{kind} {number + 1}", steps)),
            "</use>"]


def idle_camera(area, view):
    (x, z), (aim_x, aim_z) = layout.centre(*view[0][:2]), layout.centre(*view[1][:2])
    eye, aim = (x, view[0][2], z), (aim_x, view[1][2], aim_z)
    return f'<object name="View {area}" at="{numbers(eye)}" rotation="{numbers(facing(eye, aim))}"><Camera enabled="false"/></object>'


def make(keys):
    for key in keys:
        site = built(key)
        planned, views = encounters.plan(site.place, site.scene), site.look.views
        solid = glb.File()
        solid.node("solid", [solid.primitive(site.scene.solid)])
        solid.save(MAPS / key / f"{key}-solid.glb")
        controller = [f'<EncounterController encounters="{", ".join(map(name_of, planned))}"'
                      f' idleCams="{", ".join(f"View {area}" for area in views)}"/>',
                      *(idle_camera(area, view) for area, view in views.items()),
                      *(line for encounter in planned for line in staged(encounter))]
        lines = [f"<!-- {site.place.title} Made by tools/maps/make. -->", "<object>",
                 f'  <Map _mapType="{key.capitalize()}" _encounterControllers="Encounters"/>',
                 f'  <model name="Scenery" file="models/maps/{key}/{key}" layer="23">',
                 '    <repeat count="16"><set path="piece {i / 4} {i % 4}"> <MeshCollider/> </set></repeat>', "  </model>",
                 f'  <model name="Solid" file="models/maps/{key}/{key}-solid" layer="25">',
                 f'    <NavMeshSurface ground="models/maps/{key}/{key}"/>',
                 '    <set path="solid"> <MeshRenderer enabled="false"/> <MeshCollider/> </set>', "  </model>",
                 '  <object name="Encounters">', *indented(indented(controller)), "  </object>", "</object>"]
        file = ASSETS / "Clips" / "Maps" / f"{key}.xml"
        file.parent.mkdir(parents=True, exist_ok=True)
        file.write_text("\n".join(lines) + "\n")
