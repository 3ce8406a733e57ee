import QtQuick
import Game.leaderboards
import Game.ui

GPopup {
    id: view
    required property LeaderboardsNewPopup screen

    popup: screen
    caption: qsTr("leaderboards")
    frameWidth: 960

    Item {
        implicitHeight: view.maxContentHeight

        ScreenLayer { width: parent.width; height: 41; screen: view.screen.panels }
        ScreenLayer { anchors { fill: parent; topMargin: 49 } screen: view.screen.playerStandings }
        ScreenLayer { anchors { fill: parent; topMargin: 49 } screen: view.screen.clanStandings }
        ScreenLayer { anchors { fill: parent; topMargin: 49 } screen: view.screen.topLists }
    }
}
