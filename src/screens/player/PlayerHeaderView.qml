import QtQuick
import Game.ui
import Game.player

/// One line; two in a phone's side panel.
Item {
    id: view
    required property PlayerHeader screen

    readonly property bool narrow: width < 400

    implicitHeight: narrow ? 66 : 36

    Column {
        width: view.narrow ? view.width : heart.x - Theme.groupGap

        GText { width: parent.width; widget: view.screen.name; font: Theme.bold }
        GText { width: parent.width; widget: view.screen.totalLevel; font: Theme.note; tone: Theme.muted }
    }
    GIcon {
        id: heart
        anchors { right: health.left; rightMargin: view.narrow ? 4 : Theme.gap; verticalCenter: gold.verticalCenter }
        name: "heart"
        size: 22
        color: Theme.health
    }
    GBar {
        id: health
        anchors { right: gold.left; rightMargin: view.narrow ? 12 : 24; verticalCenter: gold.verticalCenter }
        width: view.narrow ? view.width - gold.width - 38 : 128
        height: 18
        widget: view.screen.health
        kind: "health"
        Accessible.name: Theme.spoken([qsTr("health"), text])
    }
    ScreenLayer {
        id: gold
        anchors { right: parent.right; bottom: parent.bottom; bottomMargin: view.narrow ? 0 : 5 }
        screen: view.screen.gold
    }
}
