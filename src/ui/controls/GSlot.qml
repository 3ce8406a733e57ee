import QtQuick
import Game.ui

/// A slot for an item. The widget provides the icon with its colours, the amount as text, and the item's grade as
/// `color`.
GSelectable {
    id: slot

    property string iconPalette: widget ? widget.iconPalette : ""
    property string grade: widget ? widget.color : "" ///< quality, such as "refined": selects the colour of a dot
    property bool locked: false
    property bool iconMirrored: false ///< mirrors the icon
    property bool empty: icon.name === ""

    readonly property bool isSmall: width <= 30 ///< hides the amount, which would cover the icon
    readonly property bool amountIsBelow: width < 48 && text !== "" && !isSmall ///< whether the amount is below the icon

    implicitWidth: 60
    implicitHeight: 60

    Accessible.name: text

    background: GSurface {
        topColor: slot.locked ? Theme.disabledFill : slot.showHovered && !slot.empty ? Theme.raised : Theme.slotTop
        bottomColor: slot.locked ? Theme.disabledFill : slot.empty ? Theme.emptySlotBottom : slot.showHovered ? Theme.hover : Theme.slotBottom
        borderColor: slot.selected ? Theme.accent : slot.empty || slot.locked ? Theme.disabledLine : Theme.line
        borderWidth: slot.selected ? 2 : 1
        undersideHeight: 0
        gloss: false
        shadow: slot.selected ? "glow" : ""
    }
    GFocusRing { visible: slot.showFocus }

    GIcon {
        anchors { centerIn: parent; verticalCenterOffset: slot.amountIsBelow ? -7 : 0 }
        name: slot.locked ? "padlock" : slot.icon.name
        size: slot.locked ? 20 : slot.amountIsBelow ? slot.height - 18 : Math.round(slot.width * 0.72)
        iconPalette: slot.iconPalette
        mirror: slot.iconMirrored
        color: slot.locked ? Theme.line : "transparent"
    }
    GText {
        anchors { right: parent.right; rightMargin: slot.amountIsBelow ? (slot.width - width) / 2 : 5; bottom: parent.bottom; bottomMargin: slot.amountIsBelow ? 0 : 3 }
        visible: text !== "" && !slot.locked && !slot.isSmall
        text: slot.text
        font: Theme.amount
        style: Text.Outline
        styleColor: Theme.darkest
        readAloud: false
    }
    Rectangle {
        visible: slot.grade !== "" && !slot.empty
        x: slot.isSmall ? 2 : 5
        y: x
        width: slot.isSmall ? 6 : 9
        height: width
        radius: 5
        color: slot.grade ? Theme.color(slot.grade) : "transparent"
        border { width: 1; color: Theme.darkest }
    }
}
