pragma ComponentBehavior: Bound
import QtQuick
import Game.clan
import Game.ui

/// Quests for items on the left, quests for monsters on the right.
Item {
    id: view
    required property GuildQuests viewModel

    component QuestList: Column {
        id: questList
        property alias title: caption.text
        property alias quests: rows.model
        property Widget contributors: null

        spacing: Theme.gap

        GText { id: caption; x: 12; font: Theme.largeBold }
        Column {
            width: questList.width

            Repeater { id: rows; RowLayer { width: questList.width } }
        }
        GText { x: 12; visible: contributorList.visible; text: qsTr("clan_quest_contributors"); font: Theme.bold; textColor: Theme.muted }
        GText { id: contributorList; x: 12; width: questList.width - 24; widget: questList.contributors; wrapMode: Text.Wrap }
    }

    GText { id: reward; x: 12; width: view.width - countdown.width - 36; widget: view.viewModel.reward; font: Theme.bold; textColor: Theme.info; shrinkToFit: true }
    GText { id: countdown; x: view.width - width - 12; widget: view.viewModel.countdown; font: Theme.bold; textColor: Theme.muted }
    GScroll {
        id: scroll
        anchors { fill: parent; topMargin: reward.height + Theme.groupGap }

        Row {
            id: questLists
            spacing: Theme.groupGap

            QuestList { width: (scroll.width - questLists.spacing) / 2; title: qsTr("clan_quest_items"); quests: view.viewModel.skillingQuests; contributors: view.viewModel.skillingContributors }
            QuestList { width: (scroll.width - questLists.spacing) / 2; title: qsTr("clan_quest_monsters"); quests: view.viewModel.combatQuests; contributors: view.viewModel.combatContributors }
        }
    }
}
