import QtQuick
import Game.ui

/// A button that starts a task. Shows the product, the requirements and the progress. Child items, such as costs or a
/// monster's values, are placed above the progress bar.
GPressable {
    id: tile

    property string picture ///< icon name
    property string amount ///< products per cycle, shown in the icon's corner
    property string note ///< experience and duration
    property string owned
    property string level
    property string reason ///< why the task is locked
    property bool locked: reason !== ""
    property color tint: "transparent" ///< colour along the upper edge while the task is not running
    property bool running: false
    property Widget progress: null
    property Widget about: null ///< a small button with further information
    property real value: progress ? progress.value : 0
    default property alias lines: childArea.data

    readonly property bool idle: !enabled || locked
    readonly property color mutedColor: idle ? Theme.off : running ? Theme.litMuted : Theme.muted

    implicitWidth: 200
    implicitHeight: childArea.children.length > 0 ? Math.max(200, childArea.y + childArea.height + 26) : 150

    Accessible.name: Theme.spoken([text, level, owned, running ? qsTr("running") : reason])

    background: GPlank {
        face: tile.idle ? Theme.offFill : tile.running ? Theme.lit : tile.showHovered ? Theme.hover : Theme.raised
        upper: tile.idle ? face : Qt.tint(Qt.lighter(face, 1.13), tile.running ? "transparent" : Qt.alpha(tile.tint, tile.tint.a * 0.12))
        lower: tile.idle ? face : Qt.darker(face, 1.08)
        lip: tile.running ? Theme.litLip : Theme.deep
        edge: tile.idle ? Theme.offLine : tile.running ? Theme.lamp : Theme.line
        edgeWidth: tile.running ? 2 : 1
        radius: Theme.tileRadius
        depth: tile.idle || tile.showPressed ? 0 : Theme.depth
        sunk: tile.showPressed && !tile.idle ? 2 : 0
        gloss: !tile.idle
        shadow: tile.running ? "glow" : ""
    }
    GFocusRing { visible: tile.showFocus; around: Theme.tileRadius }

    GPlank {
        x: 12
        y: 12
        width: 60
        height: 60
        upper: tile.running ? Theme.litWell : Theme.wellTop
        lower: tile.running ? Theme.litWellFoot : tile.idle ? Theme.emptyFoot : Theme.wellFoot
        edge: tile.running ? Theme.litWellEdge : tile.idle ? Theme.offLine : Theme.line
        edgeWidth: 1
        radius: Theme.innerRadius
        depth: 0
        gloss: false

        GIcon {
            anchors.centerIn: parent
            name: tile.picture
            size: 50
            color: tile.locked ? Theme.line : "transparent"
            opacity: tile.idle && !tile.locked ? 0.55 : 1
        }
        GText {
            anchors { right: parent.right; rightMargin: 5; bottom: parent.bottom; bottomMargin: 3 }
            visible: text !== ""
            text: tile.amount
            font: Theme.amount
            color: tile.idle ? Theme.off : Theme.text
            style: Text.Outline
            styleColor: Theme.deep
            spoken: false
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
        visible: !tile.locked && (tile.about?.visible ?? false)
        widget: tile.about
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
            color: tile.idle ? Theme.off : Theme.text
            spoken: false
        }
        GText { anchors.right: parent.right; visible: !tile.locked; text: tile.level; font: Theme.note; color: tile.mutedColor; spoken: false }
    }
    GText {
        x: 12
        y: 82
        width: parent.width - 24
        text: tile.text
        font: Theme.strong
        fontSizeMode: Text.HorizontalFit
        color: tile.idle ? Theme.muted : Theme.text
        spoken: false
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
        text: tile.locked ? tile.reason : tile.note
        font: Theme.note
        color: tile.locked ? Theme.muted : tile.mutedColor
        spoken: false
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
        color: tile.idle ? Theme.emptyFoot : Theme.well
    }
    GBar {
        visible: tile.running
        x: 12
        y: parent.height - 23
        width: parent.width - 24
        value: tile.value
        seconds: tile.progress ? tile.progress.seconds : 0
        Accessible.ignored: true
    }
}
