"""Teaches gdb what the engine's references and objects are: gdb -x tools/gdb.py build/debug/vexa

A Ref shows what it points to. `place OBJECT` tells where an object, or a component's, is in the scene: `place *this`.
"""

import gdb
import gdb.printing


def path_of(object_pointer):
    names = []
    while object_pointer:
        names.append(object_pointer["name_"].format_string().strip('"'))
        object_pointer = object_pointer["parent_"]
    return "/".join(reversed(names))


def whole(value):
    """The value as the type that it was made as."""
    if value.type.strip_typedefs().code == gdb.TYPE_CODE_PTR:
        return value.cast(value.dynamic_type).dereference()
    return value.cast(value.dynamic_type) if value.type.code == gdb.TYPE_CODE_REF else value


def has_field(value, name):
    try:
        value[name]
        return True
    except gdb.error:
        return False


def place_of(target):
    """Empty for what isn't in the scene, such as a texture."""
    if has_field(target, "parent_") and has_field(target, "children_"):
        return path_of(target.address)
    return path_of(target["object_"]) if has_field(target, "object_") else ""


class RefPrinter:
    def __init__(self, value):
        self.value = value

    def target(self):
        anchor = self.value["anchor_"]
        return whole(self.value["target_"]) if anchor and anchor["entity"] else None

    def to_string(self):
        if not self.value["anchor_"]:
            return "none"
        target = self.target()
        if target is None:
            return "destroyed"
        state = "destroyed " if self.value["anchor_"]["destroyed"] else ""
        return f"{state}({target.type} *) {target.address.format_string(symbols=False, format='x')} {place_of(target)}"


class Place(gdb.Command):
    """Prints where an object, or a component's, is in the scene."""

    def __init__(self):
        super().__init__("place", gdb.COMMAND_DATA, gdb.COMPLETE_EXPRESSION)

    def invoke(self, argument, from_tty):
        value = gdb.parse_and_eval(argument)
        if has_field(value, "target_"):
            value = value["target_"]
        print(place_of(whole(value)) or "It isn't in the scene.")


printers = gdb.printing.RegexpCollectionPrettyPrinter("engine")
printers.add_printer("Ref", "^engine::(Ref|TemplateRef)<.*>$", RefPrinter)
gdb.printing.register_pretty_printer(None, printers, replace=True)
Place()
