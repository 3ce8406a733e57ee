import QtQuick
import Game.ui

/// One of several options: a segment inside a GSegments, or a `card` with an icon above the text.
GSelectable {
    id: choice

    property bool card: false

    implicitWidth: Math.max(68, caption.implicitWidth + (card ? 14 : 28))
    implicitHeight: card ? 98 : 40

    Accessible.role: Accessible.RadioButton

    background: GSurface {
        fillColor: choice.selected ? Theme.activeFill : choice.showHovered ? Theme.hoverBright : Theme.hover
        visible: choice.card || choice.selected || choice.showHovered
        topColor: choice.card ? Qt.lighter(fillColor, 1.06) : fillColor
        bottomColor: choice.card ? Qt.darker(fillColor, 1.06) : fillColor
        undersideColor: choice.selected ? Theme.activeUnderside : Theme.darkest
        borderColor: choice.selected ? Theme.accent : Theme.line
        borderWidth: choice.selected ? 2 : choice.card ? 1 : 0
        radius: choice.card ? Theme.radius : Theme.innerRadius
        undersideHeight: choice.card && !choice.showPressed ? Theme.undersideHeight : 0
        pressDepth: choice.card && choice.showPressed ? 2 : 0
        gloss: choice.card
    }
    GFocusRing { visible: choice.showFocus }

    GIcon {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 16
        visible: choice.card
        name: choice.icon.name
        size: 36
        color: choice.selected ? Theme.accentText : Theme.secondaryText
    }
    GCaption {
        id: caption
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        anchors { leftMargin: choice.card ? 6 : 0; rightMargin: anchors.leftMargin; bottomMargin: choice.card ? 18 : (parent.height - height) / 2 }
        icon: choice.card ? "" : choice.icon.name
        text: choice.text
        color: !choice.enabled ? Theme.disabledText : choice.selected ? "white" : Theme.secondaryText
        font: choice.selected || choice.card ? Theme.bold : Theme.label
    }
}
