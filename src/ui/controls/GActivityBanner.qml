import QtQuick
import Game.ui

/// The banner of something that goes on while the player looks at another page. It stands in the header, where
/// nothing else is; a phone has none, so there it lies on the page's picture.
Item {
    id: view

    property Widget widget: null ///< all of it, as it grows
    property string picture
    property string title
    property string note
    property alias back: back   ///< to where it goes on
    property alias leave: leave ///< ends it

    readonly property bool phone: height < 500
    readonly property int start: phone && name.advanceWidth > 78 ? 12 : 52 ///< a long name takes the picture's place

    TextMetrics { id: name; font: Theme.noteBold; text: view.title }

    GPlank {
        id: banner
        x: view.phone ? 484 : Math.max(0, (view.width - 1280) / 2) + 400
        y: view.phone ? 22 : 5
        width: view.phone ? 230 : 300
        height: 46
        face: Theme.lit
        lip: Theme.litLip
        edge: Theme.lamp
        edgeWidth: 2
        radius: Theme.tileRadius
        shadow: "glow"
        Component.onCompleted: view.widget.drawnBy(this)

        GBlocker { anchors.fill: parent }
        GIcon { visible: view.start > 12; x: 10; y: 5; name: view.picture; size: 34 }
        GText {
            x: view.start
            y: Theme.lineHeight > 1 ? 5 : 1 // tall letters have room above them
            width: back.x - x - 4
            text: view.title
            font: Theme.bold
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: Theme.smallestType
        }
        GText { x: view.start; y: 23; width: back.x - x - 4; text: view.note; font: Theme.note; tone: Theme.litMuted }
        GButton { id: back; anchors.right: leave.left; height: 43; kind: "icon" }
        GButton { id: leave; anchors { right: parent.right; rightMargin: 4 } height: 43; kind: "icon"; icon.name: "exit-door" }
    }
}
