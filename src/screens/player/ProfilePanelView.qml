pragma ComponentBehavior: Bound
import QtQuick
import Game.player
import Game.ui

GPage {
    id: view
    required property ProfilePanel viewModel

    component Card: Rectangle {
        radius: Theme.radius
        color: Theme.raised
    }
    /// An additional line in a card.
    component Detail: GText {
        x: 12
        width: parent.width - 2 * x
        font: Theme.note
        textColor: Theme.secondaryText
    }

    /// Shows the boost from one source, such as the clan.
    component BoostText: GText {
        height: 38
        rightPadding: 16
        verticalAlignment: Text.AlignVCenter
        font: Theme.label
    }

    page: viewModel

    GScroll {
        id: scroll
        anchors.fill: parent

        Column {
            id: column

            readonly property int innerWidth: scroll.availableWidth - 2 * padding
            readonly property int halfWidth: Math.floor((innerWidth - spacing) / 2)

            spacing: Theme.gap
            padding: 4
            visible: view.viewModel.content.visible
            Component.onCompleted: view.viewModel.content.setView(column)

            Row {
                id: cards

                /// Both cards have the same height.
                readonly property int cardHeight: Math.max(92, activityLines.y + activityLines.height + 4)

                spacing: Theme.gap

                Card {
                    width: column.halfWidth
                    height: cards.cardHeight

                    GText { x: 12; y: 8; width: parent.width - 24; widget: view.viewModel.username; font: Theme.largeBold }
                    // The total level is above the buttons, because it needs the whole width.
                    Detail { y: 34; widget: view.viewModel.totalLevel }
                    Detail { y: 53; width: parent.width - 152; widget: view.viewModel.gameMode; wrapMode: Text.Wrap }
                    Row {
                        anchors { right: parent.right; rightMargin: 4; bottom: parent.bottom; bottomMargin: 4 }

                        GButton {
                            widget: view.viewModel.openWithdrawalBox
                            kind: "icon"
                            icon.name: "cardboard-box"
                            text: qsTr("withdrawal_box")
                            Accessible.description: waiting.visible ? qsTr("received_items_waiting") : ""

                            GBox { id: waiting; x: 29; y: 6; width: 10; height: 10; radius: 5; visible: view.viewModel.itemsWaiting.visible; color: Theme.accent; borderColor: Theme.darkest; borderWidth: 1 }
                        }
                        GButton {
                            widget: view.viewModel.achievements
                            kind: "icon"
                            icon.name: "leaderboards"
                            text: qsTr("achievements")
                        }
                        GButton {
                            widget: view.viewModel.bossStatistics
                            kind: "icon"
                            icon.name: "crowned-skull"
                            text: qsTr("boss_statistics")
                        }
                    }
                }
                Card {
                    width: column.halfWidth
                    height: cards.cardHeight

                    Column {
                        id: activityLines
                        y: 8
                        width: parent.width
                        spacing: 2

                        Flow {
                            x: 12
                            width: parent.width - 2 * x
                            spacing: 4

                            GText { width: Math.min(Math.ceil(implicitWidth), parent.width); height: 24; widget: view.viewModel.activity; font: Theme.largeBold; fontSizeMode: Text.HorizontalFit }
                            GButton { widget: view.viewModel.clanEvent; text: qsTr("join_clan_event"); kind: "link" }
                        }
                        Detail { widget: view.viewModel.offlineLimit; wrapMode: Text.Wrap; lineHeight: 1 }
                        Detail {
                            width: parent.width - 24 - viewPets.width
                            height: viewPets.height // The button is higher than the text.
                            verticalAlignment: Text.AlignVCenter
                            widget: view.viewModel.pets

                            GButton { id: viewPets; x: activityLines.width - width - 20; anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.viewPets; text: qsTr("view_pets"); kind: "link" }
                        }
                        Detail { widget: view.viewModel.petActivity; wrapMode: Text.Wrap; lineHeight: 1 }
                    }
                }
            }

            Card {
                width: column.innerWidth
                height: boostTexts.height

                Flow {
                    id: boostTexts
                    x: 12
                    width: parent.width - 20

                    BoostText { text: qsTr("your_boosts"); textColor: Theme.muted }
                    BoostText { widget: view.viewModel.upgradesBoost }
                    BoostText { widget: view.viewModel.clanBoost }
                    BoostText { widget: view.viewModel.adBoost }
                    Row {
                        rightPadding: 8

                        BoostText { rightPadding: 8; widget: view.viewModel.equipmentBoost }
                        Repeater {
                            model: view.viewModel.boosts
                            RowLayer { anchors.verticalCenter: parent?.verticalCenter }
                        }
                        BoostText {
                            widget: view.viewModel.moreBoosts
                            text: "…"
                            font: Theme.largeBold
                            textColor: Theme.muted
                            Accessible.name: qsTr("more_boosts")

                            GHint { text: qsTr("more_boosts") }
                        }
                    }
                    GButton { height: 38; widget: view.viewModel.claimBoost; kind: "link"; icon.name: "upgrade"; text: qsTr("boost_available") }
                }
            }

            Grid {
                id: grid
                width: column.innerWidth
                columns: width < 520 ? 3 : 4 // Skill names would not fit into four columns on a small phone.
                spacing: Theme.gap

                Repeater {
                    model: view.viewModel.skills
                    RowLayer {
                        width: Math.floor((grid.width + grid.spacing) / grid.columns) - grid.spacing
                        height: 57
                    }
                }
            }
        }
    }
}
