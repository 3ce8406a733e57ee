pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.clanevents
import Game.ui

Item {
    id: view
    required property ClanBossEntryView viewModel

    GIcon {
        id: picture
        x: Theme.phone ? 0 : 24
        y: Math.max(0, (actions.y - height) / 2)
        name: view.viewModel.bossImage.icon
        size: Math.min(view.width * 0.36, actions.y, 300)
    }
    GPanel {
        anchors { left: picture.right; leftMargin: Theme.groupGap; right: parent.right; bottom: actions.top; bottomMargin: Theme.gap; top: parent.top }

        GScroll {
            anchors { fill: parent; margins: Theme.phone ? 10 : 16 }

            Column {
                id: bossInfo
                spacing: Theme.phone ? 4 : Theme.gap

                GText { width: bossInfo.width; text: view.viewModel.title.text; font: Theme.title; wrapMode: Text.Wrap; lineHeight: 1 }
                GText { width: bossInfo.width; text: view.viewModel.description.text; textColor: Theme.secondaryText; wrapMode: Text.Wrap }
                GText { widget: view.viewModel.playersInFight; font: Theme.largeBold }
                Repeater { model: view.viewModel.modifiers; RowLayer {} }
                GText { visible: requirements.count > 0; text: qsTr("kills_that_it_asks_for"); font: Theme.label; textColor: Theme.muted }
                Repeater { id: requirements; model: view.viewModel.killRequirements; RowLayer {} }
            }
        }
    }
    // The buttons wrap long texts, so that this row does not cover the buttons for choosing another boss.
    RowLayout {
        id: actions
        anchors { right: parent.right; bottom: parent.bottom; bottomMargin: 4 }
        width: Math.min(implicitWidth, parent.width - 144)
        spacing: Theme.gap

        GButton { widget: view.viewModel.lootInfo; icon.name: "swap-bag"; text: qsTr("loot"); Layout.fillWidth: true }
        GButton { widget: view.viewModel.buyModifiers; text: qsTr("buy_modifiers"); Layout.fillWidth: true }
        GButton { widget: view.viewModel.enterParty; kind: "main"; text: qsTr("join_party"); Layout.fillWidth: true; Layout.preferredHeight: 44 }
    }
}
