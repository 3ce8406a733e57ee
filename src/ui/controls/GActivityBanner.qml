import QtQuick
import Game.ui

/// Shows the player's current activity in the header. It is highlighted while the activity is running. A click opens
/// the activity's page.
Item {
    id: view

    property Widget widget: null ///< the whole banner; its scale is animated
    property string picture
    property string iconPalette ///< colours of the picture, such as "iron" or "leaf"
    property string title
    property string note
    property color noteColor: Theme.mutedOnActive ///< colour of the note
    property bool running: true ///< whether an activity is running
    property alias back: back   ///< opens the activity's page
    property alias leave: leave ///< ends the activity

    readonly property real longestText: Math.max(titleMetrics.advanceWidth, noteMetrics.advanceWidth)
    /// X position of the texts. Long texts begin further left and replace the picture.
    readonly property int textX: longestText > back.x - 56 ? 12 : 52
    /// Whether the note is so long that it replaces the title.
    readonly property bool noteReplacesTitle: noteMetrics.advanceWidth > back.x - 16

    TextMetrics { id: titleMetrics; font: Theme.noteBold; text: Theme.plainText(view.title) }
    TextMetrics { id: noteMetrics; font: Theme.note; text: Theme.plainText(view.note) }

    GSurface {
        id: banner
        width: parent.width
        height: parent.height
        fillColor: view.running ? Theme.activeFill : Theme.panel
        undersideColor: view.running ? Theme.activeUnderside : Theme.darkest
        borderColor: view.running ? Theme.accent : Theme.line
        borderWidth: view.running ? 2 : 1
        radius: Theme.tileRadius
        shadow: view.running ? "glow" : ""
        Component.onCompleted: view.widget.setView(this)

        GBlocker { onClicked: mouse => { if (mouse.button === Qt.LeftButton) back.clicked() } }
        GIcon { visible: view.textX > 12; x: 10; y: 5; name: view.picture; size: 34; iconPalette: view.iconPalette; color: view.running ? "transparent" : Theme.muted }
        GText {
            visible: !view.noteReplacesTitle
            x: view.textX
            y: Theme.lineHeight > 1 ? 5 : 1 // fonts with tall characters include space above them
            width: back.x - x - 4
            text: view.title
            font: Theme.bold
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: Theme.smallestType
        }
        GText {
            visible: !gains.filled
            x: view.textX
            y: view.noteReplacesTitle ? 6 : 23
            width: back.x - x - 4
            text: view.note
            font: Theme.note
            textColor: view.noteColor
            wrapMode: view.noteReplacesTitle ? Text.Wrap : Text.NoWrap
            maximumLineCount: 2
            lineHeight: 1
        }
        GGains { id: gains; x: view.textX; y: 22; width: back.x + 8 - x } // up to the icon of the button
        GButton { id: back; anchors.right: leave.visible ? leave.left : parent.right; height: 43; kind: "icon" }
        GButton { id: leave; anchors { right: parent.right; rightMargin: 4 } height: 43; kind: "icon"; icon.name: "exit-door" }
    }
}
