pragma ComponentBehavior: Bound
import QtQuick
import Game.quests
import Game.ui

Item {
    id: view
    required property SelectedQuestInfo viewModel

    component Line: GText { width: lines.width; font: Theme.note; textColor: Theme.secondaryText; shrinkToFit: true }
    component Caption: GText { width: lines.width; topPadding: Theme.gap; font: Theme.smallBold; textColor: Theme.muted }
    component Warning: Row {
        id: warning
        property Widget widget: null
        property alias text: warningText.text

        visible: widget?.visible ?? false
        spacing: 6

        GIcon { name: "info"; size: 16; color: Theme.warning }
        GText { id: warningText; width: lines.width - 22; font: Theme.note; textColor: Theme.warning; wrapMode: Text.Wrap }
    }

    GText { width: parent.width; widget: view.viewModel.title; font: Theme.largeBold }
    Row {
        y: 26
        width: parent.width
        spacing: Theme.gap

        GButton { width: begin.visible ? (parent.width - parent.spacing) / 2 : parent.width; widget: view.viewModel.reroll; text: qsTr("reroll_quest") }
        GButton { id: begin; width: (parent.width - parent.spacing) / 2; height: 44; widget: view.viewModel.begin; text: qsTr("begin"); kind: "main" }
    }
    GScroll {
        anchors { fill: parent; topMargin: 78 }

        Column {
            id: lines
            spacing: 4

            Line { widget: view.viewModel.skill }
            Line { widget: view.viewModel.difficulty }
            Line { widget: view.viewModel.experienceReward }
            Warning { widget: view.viewModel.levelRequirement; text: qsTr("quest_level_too_low") }
            Warning { widget: view.viewModel.missingResources; text: qsTr("quest_missing_resources") }
            Caption { text: qsTr("quest_possible_rewards") }
            Column {
                width: parent.width
                Repeater { model: view.viewModel.loot; RowLayer { width: lines.width } }
            }
            Caption { widget: view.viewModel.petChance }
            Column {
                width: parent.width
                Repeater { model: view.viewModel.pets; RowLayer { width: lines.width } }
            }
        }
    }
}
