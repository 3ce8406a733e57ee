pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.clanevents
import Game.ui

Item {
    id: view
    required property GuildBossPartyView viewModel

    Item {
        id: boss
        width: Math.min(400, parent.width * 0.45)
        height: actions.y - Theme.gap

        GScroll {
            anchors.fill: parent

            Column {
                id: bossInfo
                spacing: Theme.phone ? 4 : Theme.gap

                GIcon { anchors.horizontalCenter: parent.horizontalCenter; name: view.viewModel.bossImage.icon; size: Theme.phone ? 72 : 150 }
                GText { width: bossInfo.width; text: view.viewModel.title.text; font: Theme.title; wrapMode: Text.Wrap; lineHeight: 1 }
                GText { width: bossInfo.width; text: view.viewModel.weakness.text; font: Theme.largeBold; textColor: Theme.info; wrapMode: Text.Wrap; lineHeight: 1 }
                Grid {
                    columns: 3
                    columnSpacing: Theme.groupGap
                    rowSpacing: 4

                    Repeater {
                        model: [view.viewModel.rigour, view.viewModel.strength, view.viewModel.defence, view.viewModel.health, view.viewModel.archery, view.viewModel.magic]

                        Row {
                            id: level
                            required property Widget modelData
                            spacing: 5

                            GIcon { name: level.modelData.icon; size: 20; color: Theme.muted }
                            GText { text: level.modelData.text; font: Theme.bold; Accessible.name: Theme.accessibleName([qsTr(level.modelData.icon), text]) }
                        }
                    }
                }
                GText { width: bossInfo.width - Theme.gap; text: view.viewModel.description.text; font: Theme.small; textColor: Theme.secondaryText; wrapMode: Text.Wrap }
            }
        }
    }
    ViewLayer {
        anchors { left: boss.right; leftMargin: Theme.groupGap; right: parent.right; top: parent.top; bottom: actions.top; bottomMargin: Theme.gap }
        viewModel: view.viewModel.members
    }
    RowLayout {
        id: actions
        anchors { right: parent.right; bottom: parent.bottom; bottomMargin: 4 }
        width: Math.min(implicitWidth, parent.width)
        spacing: Theme.gap

        GButton { widget: view.viewModel.leaveParty; text: qsTr("leave_party"); Layout.fillWidth: true }
        GButton { widget: view.viewModel.buyModifiers; text: qsTr("buy_modifiers"); Layout.fillWidth: true }
        GButton { widget: view.viewModel.inviteClan; text: qsTr("invite_clan"); Layout.fillWidth: true }
        GButton { widget: view.viewModel.startFight; kind: "main"; text: qsTr("start_fight"); Layout.fillWidth: true; Layout.preferredHeight: 44 }
    }
}
