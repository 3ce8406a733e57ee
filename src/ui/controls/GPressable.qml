import QtQuick
import QtQuick.Templates as T
import Game.ui

/// The base of everything that can be clicked. Connects the item with its widget, and handles keys, both mouse buttons
/// and touch.
T.AbstractButton {
    id: pressable

    property Widget widget: null
    property bool acceptsSwipes: false ///< whether a finger that moves far still clicks
    property bool showHovered: hovered && enabled
    property bool showPressed: down
    property bool showFocus: visualFocus

    containmentMask: Theme.phone ? buttonInput : null
    text: widget ? widget.text : ""
    icon.name: widget ? widget.icon : ""
    visible: !widget || widget.visible
    enabled: !widget || widget.interactable
    focusPolicy: Qt.TabFocus

    onWidgetChanged: if (widget) widget.setView(pressable)
    onClicked: if (widget) widget.click()
    onHoveredChanged: if (widget) widget.hover(hovered)
    onPressedChanged: if (widget) widget.press(pressed)

    ButtonInput { id: buttonInput; button: pressable }
}
