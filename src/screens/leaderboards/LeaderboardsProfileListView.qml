pragma ComponentBehavior: Bound
import QtQuick
import Game.leaderboards
import Game.ui

/// The list of categories, with a header above the columns.
Item {
    id: view
    required property LeaderboardsProfileList viewModel

    readonly property real columnMargin: width - list.availableWidth + 12 ///< Right margin of the last column.

    component Heading: GText { height: 24; font: Theme.noteBold; textColor: Theme.muted }

    Heading { anchors { right: parent.right; rightMargin: view.columnMargin + 120 } text: qsTr("level_and_experience") }
    Heading { anchors { right: parent.right; rightMargin: view.columnMargin } text: qsTr("rank") }
    GList {
        id: list
        y: 24
        width: parent.width
        height: parent.height - y
        model: view.viewModel.entries
        delegate: RowLayer { width: list.availableWidth }
        Accessible.name: qsTr("leaderboards")
    }
}
