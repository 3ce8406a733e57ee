import QtQuick
import Game.ui
import Game.player

/// Phones only show health and gold. The profile page has the rest.
Item {
    id: view
    required property PlayerHeader viewModel

    implicitHeight: Theme.phone ? 30 : 36

    Column {
        visible: !Theme.phone
        width: 192 - Theme.gap // Ends where the task banner begins.

        GText { width: parent.width; widget: view.viewModel.name; font: Theme.bold }
        GText { width: parent.width; widget: view.viewModel.totalLevel; font: Theme.note; textColor: Theme.muted }
    }
    GIcon {
        id: heart
        anchors { right: health.left; rightMargin: Theme.phone ? 4 : Theme.gap; verticalCenter: gold.verticalCenter }
        name: "heart"
        size: 22
        color: Theme.health
    }
    GBar {
        id: health
        anchors { right: gold.left; rightMargin: Theme.phone ? 12 : 24; verticalCenter: gold.verticalCenter }
        width: Theme.phone ? view.width - gold.width - 38 : 128
        height: 18
        widget: view.viewModel.health
        kind: "health"
        Accessible.name: Theme.accessibleName([qsTr("health"), text])
    }
    ViewLayer {
        id: gold
        anchors { right: parent.right; bottom: parent.bottom; bottomMargin: Theme.phone ? 0 : 5 }
        viewModel: view.viewModel.gold
    }
}
