import QtQuick
import Game.market
import Game.ui

/// The tile is highlighted if the offer has something to collect.
GPressable {
    id: tile
    required property OfferEntry viewModel

    readonly property bool isCollectable: viewModel.collectable.visible
    readonly property color mutedColor: isCollectable ? Theme.mutedOnActive : Theme.secondaryText

    component Detail: GText {
        anchors.right: parent.right
        font: Theme.note
        readAloud: false
    }

    widget: viewModel.item
    implicitHeight: 116
    Accessible.name: Theme.accessibleName([Theme.plainText(viewModel.offerType.text), text, Theme.plainText(viewModel.price.text),
                                   viewModel.progress.text, isCollectable ? qsTr("ready_to_collect") : ""])

    background: GSurface {
        fillColor: !tile.enabled ? Theme.disabledFill : tile.isCollectable ? Theme.activeFill : tile.showHovered ? Theme.hover : Theme.raised
        topColor: tile.enabled ? Qt.lighter(fillColor, 1.13) : fillColor
        bottomColor: tile.enabled ? Qt.darker(fillColor, 1.08) : fillColor
        undersideColor: tile.isCollectable ? Theme.activeUnderside : Theme.darkest
        borderColor: !tile.enabled ? Theme.disabledLine : tile.isCollectable ? Theme.accent : Theme.line
        borderWidth: 1
        radius: Theme.tileRadius
        undersideHeight: tile.enabled && !tile.showPressed ? Theme.undersideHeight : 0
        pressDepth: tile.enabled && tile.showPressed ? 2 : 0
        gloss: tile.enabled
    }
    GFocusRing { visible: tile.showFocus; cornerRadius: Theme.tileRadius }

    GText {
        visible: !tile.enabled && !tile.viewModel.loading.visible
        anchors.centerIn: parent
        widget: tile.viewModel.offerType
        readAloud: false
    }
    RadialLoadingAnimation { anchors.centerIn: parent; size: 32; visible: tile.viewModel.loading.visible }
    Item {
        anchors { fill: parent; margins: 12; topMargin: 10 }
        visible: tile.enabled

        GIcon { id: picture; widget: tile.viewModel.item; size: 40; color: "transparent" }
        GText {
            anchors { left: picture.right; leftMargin: 8; right: parent.right }
            text: tile.text
            font: Theme.bold
            shrinkToFit: true
            height: 40
            verticalAlignment: Text.AlignVCenter
            readAloud: false
        }
        GText { y: 44; widget: tile.viewModel.offerType; font: Theme.noteBold; readAloud: false }
        Detail { y: 44; widget: tile.viewModel.price; textColor: tile.mutedColor }
        Detail { y: 62; text: tile.viewModel.progress.text; textColor: tile.mutedColor }
        GBar {
            anchors.bottom: parent.bottom
            width: parent.width
            value: tile.viewModel.progress.value
            kind: "experience"
            Accessible.ignored: true
        }
    }
}
