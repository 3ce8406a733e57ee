import QtQuick
import Game.ui

/// Where a page shows what the player gains: one line that holds nothing else, or gives way to it. Where it has a width,
/// the gains that find no room in it stay out of sight.
Item {
    id: place

    readonly property Item line: children.length > 0 ? children[0] : null
    readonly property bool filled: line !== null && line.width > 0

    height: 20

    function show() {
        if (visible)
            Theme.gains = place
        else if (Theme.gains === place)
            Theme.gains = null
    }
    onVisibleChanged: show()
    Component.onCompleted: show()
    Component.onDestruction: if (Theme.gains === place) Theme.gains = null

    // Another one may have taken them for a moment, while one page gave way to the next.
    Connections {
        target: Theme
        function onGainsChanged() {
            if (!Theme.gains && place.visible)
                Theme.gains = place
        }
    }
}
