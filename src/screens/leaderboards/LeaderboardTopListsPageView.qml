pragma ComponentBehavior: Bound
import QtQuick
import Game.leaderboards
import Game.ui

/// The search and the categories on the left, the top list on the right.
Item {
    id: view
    required property LeaderboardTopListsPage viewModel

    Connections {
        target: view.viewModel
        function onListShown() { list.positionViewAtBeginning() }
    }

    Column {
        id: filters
        width: 236
        spacing: Theme.groupGap

        Row {
            spacing: Theme.gap

            GField { width: filters.width - find.width - Theme.gap; widget: view.viewModel.entityName; placeholderText: qsTr("look_up_name") }
            GButton { id: find; widget: view.viewModel.search; kind: "icon"; icon.name: "search"; text: qsTr("look_up_profile") }
        }
        Grid {
            columns: 5
            spacing: 4

            Repeater { model: view.viewModel.skillTabs; RowLayer {} }
        }
    }
    GList {
        id: list
        x: filters.width + Theme.groupGap
        width: parent.width - x
        height: parent.height
        model: view.viewModel.entries
        delegate: RowLayer { width: list.availableWidth }
        Accessible.name: qsTr("leaderboards")
    }
}
