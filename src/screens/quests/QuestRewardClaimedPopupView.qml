pragma ComponentBehavior: Bound
import QtQuick
import Game.quests
import Game.ui

GPopup {
    id: view
    required property QuestRewardClaimedPopup viewModel

    component Reward: Row {
        id: reward
        property Widget widget: null

        visible: widget?.visible ?? false
        spacing: 12

        GIcon { widget: reward.widget; size: 40 }
        GText { width: content.width - 52; height: 40; text: reward.widget?.text ?? ""; font: Theme.largeBold; verticalAlignment: Text.AlignVCenter; shrinkToFit: true }
    }

    popup: viewModel
    caption: qsTr("quest_reward")
    frameWidth: 372
    firstFocus: closeButton

    Column {
        id: content
        spacing: 12

        Reward { widget: view.viewModel.item }
        Reward { widget: view.viewModel.experience }
        GText { width: parent.width; widget: view.viewModel.petText; textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        Reward { widget: view.viewModel.pet }
        GButton { id: closeButton; width: parent.width; text: qsTr("close"); kind: "main"; onClicked: view.viewModel.close.click() }
    }
}
