import QtQuick
import Game.leaderboards
import Game.ui

GPopup {
    id: view
    required property LeaderboardsNewPopup viewModel

    popup: viewModel
    caption: qsTr("leaderboards")
    frameWidth: 960

    Item {
        implicitHeight: view.maxContentHeight

        ViewLayer { width: parent.width; height: 41; viewModel: view.viewModel.panels }
        ViewLayer { anchors { fill: parent; topMargin: 49 } viewModel: view.viewModel.playerStandings }
        ViewLayer { anchors { fill: parent; topMargin: 49 } viewModel: view.viewModel.clanStandings }
        ViewLayer { anchors { fill: parent; topMargin: 49 } viewModel: view.viewModel.topLists }
    }
}
