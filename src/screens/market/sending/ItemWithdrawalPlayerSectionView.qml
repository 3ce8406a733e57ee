pragma ComponentBehavior: Bound
import QtQuick
import Game.market
import Game.ui

Column {
    id: view
    required property ItemWithdrawalPlayerSection viewModel

    Item {
        width: view.width
        height: 32

        GText { anchors { left: parent.left; right: claimAll.left; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter } widget: view.viewModel.sender; font: Theme.largeBold }
        GButton { id: claimAll; anchors { right: parent.right; verticalCenter: parent.verticalCenter } widget: view.viewModel.claimAll; text: qsTr("claim_all_of_sender"); kind: "link" }
    }
    Repeater {
        model: view.viewModel.items
        RowLayer { width: view.width }
    }
}
