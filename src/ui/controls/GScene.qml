import Game.ui

/// The place that a page is about, in the room that its content leaves at the foot. Nothing is written on it.
GBackdrop {
    required property ContentPage page
    property real room: 0

    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 8 }
    height: page.active && room > 100 ? Math.round(room) : 0 // a hidden page would only keep its memory
    name: page.backdrop.icon
    scene: true
}
