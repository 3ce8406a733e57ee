import QtQuick
import Game.ui

/// The base of controls that can be selected, such as tabs. If the widget has a property `selected`, the control uses
/// its value.
GPressable {
    readonly property var source: widget // untyped, because not every Widget has the property `selected`
    property bool selected: source?.selected ?? false

    showHovered: enabled && (source?.highlighted ?? hovered)

    Accessible.checkable: true
    Accessible.checked: selected
}
