import QtQuick
import Game.ui

/// Where a phone's page leaves room for the game's header, which a larger window has above all pages. It stands in
/// the page that is in sight.
Item {
    id: place

    readonly property bool broad: width >= 400 ///< else all of it stands one below the other

    implicitWidth: 500
    implicitHeight: broad ? 84 : 130
    visible: Theme.phone

    function show() {
        if (visible)
            Theme.headerPlace = place
        else if (Theme.headerPlace === place)
            Theme.headerPlace = null
    }
    onVisibleChanged: show()
    Component.onCompleted: show()
    Component.onDestruction: if (Theme.headerPlace === place) Theme.headerPlace = null

    // A page that is on its way to another width may have taken it for a moment.
    Connections {
        target: Theme
        function onHeaderPlaceChanged() {
            if (!Theme.headerPlace)
                place.show()
        }
    }
}
