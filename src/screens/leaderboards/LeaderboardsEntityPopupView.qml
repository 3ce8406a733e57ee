import QtQuick
import Game.leaderboards
import Game.ui

GPopup {
    id: view
    required property LeaderboardsEntityPopup screen

    popup: screen
    title: screen.title
    frameWidth: 760

    Item {
        implicitHeight: Math.min(view.maxContentHeight, 520)

        ScreenLayer {
            width: parent.width
            height: parent.height - (recruitment.visible ? recruitment.height + Theme.groupGap : 0)
            screen: view.screen.profile
        }
        GButton {
            id: recruitment
            anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
            widget: view.screen.recruitmentPage
            text: qsTr("recruitment_page")
        }
    }
}
