import QtQuick
import Game.ui

/// A button that starts a task. Shows the product, the requirements and the progress. Child items, such as costs or a
/// monster's values, are placed above the progress bar.
GPressable {
    id: tile

    property string picture ///< icon name
    property string amount ///< products per cycle, shown in the icon's corner
    property string note ///< a small text below the name, such as experience and duration
    property string owned
    property string level
    property string lockReason ///< why the task is locked
    property bool locked: lockReason !== ""
    property color tint: "transparent" ///< colour along the upper edge while the task is not running
    property bool running: false
    property Widget progress: null
    property Widget infoButton: null ///< a small button with further information
    property real value: progress ? progress.value : 0
    default property alias lines: childArea.data

    readonly property bool isUnavailable: !enabled || locked
    readonly property color mutedColor: isUnavailable ? Theme.disabledText : running ? Theme.mutedOnActive : Theme.muted

    implicitWidth: 200
    implicitHeight: childArea.children.length > 0 ? Math.max(200, childArea.y + childArea.height + 26) : 150

    Accessible.name: Theme.accessibleName([text, level, owned, running ? qsTr("running") : lockReason])

    background: GSurface {
        fillColor: tile.isUnavailable ? Theme.disabledFill : tile.running ? Theme.activeFill : tile.showHovered ? Theme.hover : Theme.raised
        topColor: tile.isUnavailable ? fillColor : Qt.tint(Qt.lighter(fillColor, 1.13), tile.running ? "transparent" : Qt.alpha(tile.tint, tile.tint.a * 0.12))
        bottomColor: tile.isUnavailable ? fillColor : Qt.darker(fillColor, 1.08)
        undersideColor: tile.running ? Theme.activeUnderside : Theme.darkest
        borderColor: tile.isUnavailable ? Theme.disabledLine : tile.running ? Theme.accent : Theme.line
        borderWidth: tile.running ? 2 : 1
        radius: Theme.tileRadius
        undersideHeight: tile.isUnavailable || tile.showPressed ? 0 : Theme.undersideHeight
        pressDepth: tile.showPressed && !tile.isUnavailable ? 2 : 0
        gloss: !tile.isUnavailable
        shadow: tile.running ? "glow" : ""
    }
    GFocusRing { visible: tile.showFocus; cornerRadius: Theme.tileRadius }

    GSurface {
        x: 12
        y: 12
        width: 60
        height: 60
        topColor: tile.running ? Theme.activeSlotTop : Theme.slotTop
        bottomColor: tile.running ? Theme.activeSlotBottom : tile.isUnavailable ? Theme.emptySlotBottom : Theme.slotBottom
        borderColor: tile.running ? Theme.activeSlotBorder : tile.isUnavailable ? Theme.disabledLine : Theme.line
        borderWidth: 1
        radius: Theme.innerRadius
        undersideHeight: 0
        gloss: false

        GIcon {
            anchors.centerIn: parent
            name: tile.picture
            size: 50
            color: tile.locked ? Theme.line : "transparent"
            opacity: tile.isUnavailable && !tile.locked ? 0.55 : 1
        }
        GText {
            anchors { right: parent.right; rightMargin: 5; bottom: parent.bottom; bottomMargin: 3 }
            visible: text !== ""
            text: tile.amount
            font: Theme.amount
            color: tile.isUnavailable ? Theme.disabledText : Theme.text
            style: Text.Outline
            styleColor: Theme.darkest
            readAloud: false
        }
    }
    GButton {
        x: parent.width - width - 6
        y: 46
        width: 28
        height: 28
        leftPadding: 6
        topPadding: 6
        bottomPadding: 6
        visible: !tile.locked && (tile.infoButton?.visible ?? false)
        widget: tile.infoButton
        kind: "icon"
        contentItem: GIcon { name: "info"; size: 16; color: tile.mutedColor }
    }
    Column {
        anchors { right: parent.right; rightMargin: 12 }
        y: height > 36 ? 7 : 13 // Japanese characters are taller, but the button below must not move
        spacing: 3

        GText {
            anchors.right: parent.right
            width: tile.width - 88 // leaves space for the picture
            horizontalAlignment: Text.AlignRight
            wrapMode: Text.Wrap
            lineHeight: 1
            visible: !tile.locked
            text: tile.owned
            font: Theme.noteBold
            color: tile.isUnavailable ? Theme.disabledText : Theme.text
            readAloud: false
        }
        GText { anchors.right: parent.right; visible: !tile.locked; text: tile.level; font: Theme.note; color: tile.mutedColor; readAloud: false }
    }
    GText {
        x: 12
        y: 82
        width: parent.width - 24
        text: tile.text
        font: Theme.largeBold
        fontSizeMode: Text.HorizontalFit
        color: tile.isUnavailable ? Theme.muted : Theme.text
        readAloud: false
    }
    GIcon {
        x: 12
        y: 105
        visible: tile.locked
        name: "padlock"
        size: 18
        color: Theme.muted
    }
    GText {
        x: tile.locked ? 38 : 12
        y: tile.locked ? 109 : 105
        width: parent.width - x - 12
        text: tile.locked ? tile.lockReason : tile.note
        font: Theme.note
        color: tile.locked ? Theme.muted : tile.mutedColor
        readAloud: false
    }
    Column {
        id: childArea
        x: 12
        y: 128
        spacing: 2
        width: parent.width - 24
    }
    Rectangle {
        visible: tile.progress !== null && !tile.locked && !tile.running
        x: 12
        y: parent.height - 19
        width: parent.width - 24
        height: 4
        radius: 2
        color: tile.isUnavailable ? Theme.emptySlotBottom : Theme.recessed
    }
    GBar {
        visible: tile.running
        x: 12
        y: parent.height - 23
        width: parent.width - 24
        value: tile.value
        seconds: tile.progress ? tile.progress.animationSeconds : 0
        Accessible.ignored: true
    }
}
