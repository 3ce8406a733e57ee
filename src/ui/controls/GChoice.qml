import QtQuick
import Game.ui

/// One of several options: a segment inside a GSegments, or a `card` with an icon above the text.
GSelectable {
    id: choice

    property bool card: false

    implicitWidth: Math.max(68, caption.implicitWidth + (card ? 14 : 28))
    implicitHeight: card ? 98 : 40

    Accessible.role: Accessible.RadioButton

    background: GPlank {
        face: choice.selected ? Theme.lit : choice.showHovered ? Theme.hoverBright : Theme.hover
        visible: choice.card || choice.selected || choice.showHovered
        upper: choice.card ? Qt.lighter(face, 1.06) : face
        lower: choice.card ? Qt.darker(face, 1.06) : face
        lip: choice.selected ? Theme.litLip : Theme.deep
        edge: choice.selected ? Theme.lamp : Theme.line
        edgeWidth: choice.selected ? 2 : choice.card ? 1 : 0
        radius: choice.card ? Theme.radius : Theme.innerRadius
        depth: choice.card && !choice.showPressed ? Theme.depth : 0
        sunk: choice.card && choice.showPressed ? 2 : 0
        gloss: choice.card
    }
    GFocusRing { visible: choice.showFocus }

    GIcon {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 16
        visible: choice.card
        name: choice.icon.name
        size: 36
        color: choice.selected ? Theme.lampLight : Theme.soft
    }
    GCaption {
        id: caption
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        anchors { leftMargin: choice.card ? 6 : 0; rightMargin: anchors.leftMargin; bottomMargin: choice.card ? 18 : (parent.height - height) / 2 }
        icon: choice.card ? "" : choice.icon.name
        text: choice.text
        color: !choice.enabled ? Theme.off : choice.selected ? "white" : Theme.soft
        font: choice.selected || choice.card ? Theme.bold : Theme.label
    }
}
