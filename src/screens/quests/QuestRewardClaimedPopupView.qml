pragma ComponentBehavior: Bound
import QtQuick
import Game.quests
import Game.ui

GPopup {
    id: view
    required property QuestRewardClaimedPopup screen

    component Gain: Row {
        id: gain
        property Widget widget: null

        visible: widget?.visible ?? false
        spacing: 12

        GIcon { widget: gain.widget; size: 40 }
        GText { width: content.width - 52; height: 40; text: gain.widget?.text ?? ""; font: Theme.strong; verticalAlignment: Text.AlignVCenter; fitted: true }
    }

    popup: screen
    caption: qsTr("quest_reward")
    frameWidth: 372
    firstFocus: done

    Column {
        id: content
        spacing: 12

        Gain { widget: view.screen.item }
        Gain { widget: view.screen.experience }
        GText { width: parent.width; widget: view.screen.petText; tone: Theme.soft; wrapMode: Text.Wrap }
        Gain { widget: view.screen.pet }
        GButton { id: done; width: parent.width; text: qsTr("close"); kind: "main"; onClicked: view.screen.close.click() }
    }
}
