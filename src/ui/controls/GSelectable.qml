import QtQuick
import Game.ui

/// Something to press that stays selected, such as a tab. Takes the selection from a widget that knows one.
GPressable {
    readonly property var source: widget // only some widgets know a selection
    property bool selected: source?.selected ?? false

    showHovered: enabled && (source?.highlighted ?? hovered)

    Accessible.checkable: true
    Accessible.checked: selected
}
