import QtQuick
import Game.ui

/// A slot for an item. The widget provides the icon, the material, the amount as text and the grade as colour.
GSelectable {
    id: slot

    property string pigment: widget ? widget.material : ""
    property string grade: widget ? widget.color : "" ///< "refined", "great"…: shown as a dot in the corner
    property bool locked: false
    property bool flipped: false ///< mirrors the icon
    property bool empty: icon.name === ""

    readonly property bool isSmall: width <= 30 ///< hides the amount, which would cover the icon
    readonly property bool amountIsBelow: width < 48 && text !== "" && !isSmall ///< whether the amount is below the icon

    implicitWidth: 60
    implicitHeight: 60

    Accessible.name: text

    background: GPlank {
        upper: slot.locked ? Theme.offFill : slot.showHovered && !slot.empty ? Theme.raised : Theme.wellTop
        lower: slot.locked ? Theme.offFill : slot.empty ? Theme.emptyFoot : slot.showHovered ? Theme.hover : Theme.wellFoot
        edge: slot.selected ? Theme.lamp : slot.empty || slot.locked ? Theme.offLine : Theme.line
        edgeWidth: slot.selected ? 2 : 1
        depth: 0
        gloss: false
        shadow: slot.selected ? "glow" : ""
    }
    GFocusRing { visible: slot.showFocus }

    GIcon {
        anchors { centerIn: parent; verticalCenterOffset: slot.amountIsBelow ? -7 : 0 }
        name: slot.locked ? "padlock" : slot.icon.name
        size: slot.locked ? 20 : slot.amountIsBelow ? slot.height - 18 : Math.round(slot.width * 0.72)
        pigment: slot.pigment
        mirror: slot.flipped
        color: slot.locked ? Theme.line : "transparent"
    }
    GText {
        anchors { right: parent.right; rightMargin: slot.amountIsBelow ? (slot.width - width) / 2 : 5; bottom: parent.bottom; bottomMargin: slot.amountIsBelow ? 0 : 3 }
        visible: text !== "" && !slot.locked && !slot.isSmall
        text: slot.text
        font: Theme.amount
        style: Text.Outline
        styleColor: Theme.deep
        spoken: false
    }
    Rectangle {
        visible: slot.grade !== "" && !slot.empty
        x: slot.isSmall ? 2 : 5
        y: x
        width: slot.isSmall ? 6 : 9
        height: width
        radius: 5
        color: slot.grade ? Theme.color(slot.grade) : "transparent"
        border { width: 1; color: Theme.deep }
    }
}
