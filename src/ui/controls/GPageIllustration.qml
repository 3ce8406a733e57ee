import Game.ui

/// A picture that fits the page's topic, in the empty space below the page's content. Texts are never drawn on it.
GBackdrop {
    required property ContentPage page
    property real availableHeight: 0

    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 8 }
    height: page.active && availableHeight > 100 ? Math.round(availableHeight) : 0 // a hidden page does not keep the picture in memory
    name: page.backdrop.icon
    scene: true
}
