import QtQuick
import Game.leaderboards
import Game.ui

GPopup {
    id: view
    required property LeaderboardsEntityPopup viewModel

    popup: viewModel
    title: viewModel.title
    frameWidth: 760

    Item {
        implicitHeight: Math.min(view.maxContentHeight, 520)

        ViewLayer {
            width: parent.width
            height: parent.height - (recruitment.visible ? recruitment.height + Theme.groupGap : 0)
            viewModel: view.viewModel.profile
        }
        GButton {
            id: recruitment
            anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
            widget: view.viewModel.recruitmentPage
            text: qsTr("recruitment_page")
        }
    }
}
