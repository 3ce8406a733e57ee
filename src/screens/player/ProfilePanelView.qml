pragma ComponentBehavior: Bound
import QtQuick
import Game.player
import Game.ui

GPage {
    id: view
    required property ProfilePanel screen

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

    /// A source of experience boosts.
    component BoostText: GText {
        height: 38
        rightPadding: 16
        verticalAlignment: Text.AlignVCenter
        font: Theme.label
    }

    page: screen

    GScroll {
        id: scroll
        anchors.fill: parent

        Column {
            id: column

            readonly property int innerWidth: scroll.availableWidth - 2 * padding
            readonly property int halfWidth: Math.floor((innerWidth - spacing) / 2)

            spacing: Theme.gap
            padding: 4
            visible: view.screen.content.visible
            Component.onCompleted: view.screen.content.setView(column)

            Row {
                id: cards

                /// Both cards have the same height.
                readonly property int cardHeight: Math.max(92, activityLines.y + activityLines.height + 4)

                spacing: Theme.gap

                Card {
                    width: column.halfWidth
                    height: cards.cardHeight

                    GText { x: 12; y: 8; width: parent.width - 24; widget: view.screen.username; font: Theme.largeBold }
                    // The total level is above the buttons, because it needs the whole width.
                    Detail { y: 34; widget: view.screen.totalLevel }
                    Detail { y: 53; width: parent.width - 152; widget: view.screen.gameMode; wrapMode: Text.Wrap }
                    Row {
                        anchors { right: parent.right; rightMargin: 4; bottom: parent.bottom; bottomMargin: 4 }

                        GButton {
                            widget: view.screen.openWithdrawalBox
                            kind: "icon"
                            icon.name: "cardboard-box"
                            text: qsTr("withdrawal_box")
                            Accessible.description: waiting.visible ? qsTr("received_items_waiting") : ""

                            GBox { id: waiting; x: 29; y: 6; width: 10; height: 10; radius: 5; visible: view.screen.itemsWaiting.visible; color: Theme.accent; borderColor: Theme.darkest; borderWidth: 1 }
                        }
                        GButton {
                            widget: view.screen.achievements
                            kind: "icon"
                            icon.name: "leaderboards"
                            text: qsTr("achievements")
                        }
                        GButton {
                            widget: view.screen.bossStatistics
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

                            GText { width: Math.min(Math.ceil(implicitWidth), parent.width); height: 24; widget: view.screen.activity; font: Theme.largeBold; fontSizeMode: Text.HorizontalFit }
                            GButton { widget: view.screen.clanEvent; text: qsTr("join_clan_event"); kind: "link" }
                        }
                        Detail { widget: view.screen.offlineLimit; wrapMode: Text.Wrap; lineHeight: 1 }
                        Detail {
                            width: parent.width - 24 - viewPets.width
                            height: viewPets.height // The button is higher than the text.
                            verticalAlignment: Text.AlignVCenter
                            widget: view.screen.pets

                            GButton { id: viewPets; x: activityLines.width - width - 20; anchors.verticalCenter: parent.verticalCenter; widget: view.screen.viewPets; text: qsTr("view_pets"); kind: "link" }
                        }
                        Detail { widget: view.screen.petActivity; wrapMode: Text.Wrap; lineHeight: 1 }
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

                    BoostText { text: qsTr("exp"); textColor: Theme.muted }
                    BoostText { widget: view.screen.upgradesBoost }
                    BoostText { widget: view.screen.clanBoost }
                    BoostText { widget: view.screen.adBoost }
                    Row {
                        rightPadding: 8

                        BoostText { rightPadding: 8; widget: view.screen.equipmentBoost }
                        Repeater {
                            model: view.screen.boosts
                            RowLayer { anchors.verticalCenter: parent.verticalCenter }
                        }
                        BoostText {
                            widget: view.screen.moreBoosts
                            text: "…"
                            font: Theme.largeBold
                            textColor: Theme.muted
                            Accessible.name: qsTr("more_boosts")

                            GHint { text: qsTr("more_boosts") }
                        }
                    }
                    GButton { height: 38; widget: view.screen.boostAvailable; kind: "link"; icon.name: "upgrade"; text: qsTr("boost_available") }
                }
            }

            Grid {
                id: grid
                width: column.innerWidth
                columns: width < 520 ? 3 : 4 // Skill names would not fit into four columns on a small phone.
                spacing: Theme.gap

                Repeater {
                    model: view.screen.skills
                    RowLayer {
                        width: Math.floor((grid.width + grid.spacing) / grid.columns) - grid.spacing
                        height: 57
                    }
                }
            }
        }
    }
}
