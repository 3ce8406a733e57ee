pragma ComponentBehavior: Bound
import QtQuick
import Game.clan
import Game.ui

/// Quests for items on the left, quests for monsters on the right.
Item {
    id: view
    required property GuildQuests screen

    component Half: Column {
        id: half
        property alias title: caption.text
        property alias quests: rows.model
        property Widget contributors: null

        spacing: Theme.gap

        GText { id: caption; x: 12; font: Theme.strong }
        Column {
            width: half.width

            Repeater { id: rows; RowLayer { width: half.width } }
        }
        GText { x: 12; visible: ranks.visible; text: qsTr("clan_quest_contributors"); font: Theme.bold; tone: Theme.muted }
        GText { id: ranks; x: 12; width: half.width - 24; widget: half.contributors; wrapMode: Text.Wrap }
    }

    GText { id: reward; x: 12; width: view.width - countdown.width - 36; widget: view.screen.reward; font: Theme.bold; tone: Theme.info; fitted: true }
    GText { id: countdown; x: view.width - width - 12; widget: view.screen.countdown; font: Theme.bold; tone: Theme.muted }
    GScroll {
        id: scroll
        anchors { fill: parent; topMargin: reward.height + Theme.groupGap }

        Row {
            id: halves
            spacing: Theme.groupGap

            Half { width: (scroll.width - halves.spacing) / 2; title: qsTr("clan_quest_items"); quests: view.screen.skillingQuests; contributors: view.screen.skillingContributors }
            Half { width: (scroll.width - halves.spacing) / 2; title: qsTr("clan_quest_monsters"); quests: view.screen.combatQuests; contributors: view.screen.combatContributors }
        }
    }
}
