import QtQuick
import QtQuick.Templates as T
import Game.ui

/// What everything that can be pressed has in common: the widget behind it, keys, both mouse buttons
/// and the states that a view may show.
T.AbstractButton {
    id: pressable

    property Widget widget: null
    property bool showHovered: hovered && enabled
    property bool showPressed: down
    property bool showFocus: visualFocus
    readonly property Item reach: Item {
        x: (pressable.width - width) / 2
        y: (pressable.height - height) / 2
        width: Math.max(Theme.finger, pressable.width)
        height: Math.max(Theme.finger, pressable.height)
    }

    containmentMask: Theme.touch ? reach : null
    text: widget ? widget.text : ""
    icon.name: widget ? widget.icon : ""
    visible: !widget || widget.visible
    enabled: !widget || widget.interactable
    focusPolicy: Qt.TabFocus

    onWidgetChanged: if (widget) widget.drawnBy(pressable)
    onClicked: if (widget) widget.click()
    onHoveredChanged: if (widget) widget.hover(hovered)
    onPressedChanged: if (widget) widget.press(pressed)
    Keys.onReturnPressed: event => { if (!event.isAutoRepeat) pressable.clicked() }
    Keys.onEnterPressed: event => { if (!event.isAutoRepeat) pressable.clicked() }

    Accessible.name: text

    // No TapHandler: it would take a finger's tap for a right press, and let the button be clicked as well.
    MouseArea {
        anchors.fill: parent
        acceptedButtons: Qt.RightButton
        onClicked: if (pressable.widget) pressable.widget.rightClick()
    }
}
