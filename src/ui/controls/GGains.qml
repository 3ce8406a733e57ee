import QtQuick
import Game.ui

/// The position where a page shows the player's gains, such as experience. If it has a width, only the gains that fit
/// are visible. Other content in the same line has to be hidden while `filled` is true.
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

    // Takes the gains again if another item had them for a moment, while the page changed.
    Connections {
        target: Theme
        function onGainsChanged() {
            if (!Theme.gains && place.visible)
                Theme.gains = place
        }
    }
}
