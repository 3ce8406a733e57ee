import QtQuick
import Game.ui

/// The space in which a page shows the player's gains, such as experience. Set a width to show only the gains that fit.
/// Hide other content of the same line while `filled` is true.
Item {
    id: gainsSpace

    readonly property Item gains: children.length > 0 ? children[0] : null
    readonly property bool filled: gains !== null && gains.width > 0

    height: 20

    function show() {
        if (visible)
            Theme.gainsParent = gainsSpace
        else if (Theme.gainsParent === gainsSpace)
            Theme.gainsParent = null
    }
    onVisibleChanged: show()
    Component.onCompleted: show()
    Component.onDestruction: if (Theme.gainsParent === gainsSpace) Theme.gainsParent = null

    // Shows the gains here when the GGains that has shown them is hidden.
    Connections {
        target: Theme
        function onGainsParentChanged() {
            if (!Theme.gainsParent && gainsSpace.visible)
                Theme.gainsParent = gainsSpace
        }
    }
}
