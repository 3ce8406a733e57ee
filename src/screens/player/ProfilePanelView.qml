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
    /// A second line in a card.
    component Detail: GText {
        x: 12
        width: parent.width - 2 * x
        font: Theme.note
        tone: Theme.soft
    }

    page: screen

    GScroll {
        id: scroll
        anchors.fill: parent

        Column {
            id: column

            readonly property int inside: width - 2 * padding - (scroll.interactive ? 8 : 0) // for the scroll bar
            readonly property int half: Math.floor((inside - spacing) / 2)

            spacing: Theme.gap
            padding: 4
            visible: view.screen.content.visible
            Component.onCompleted: view.screen.content.drawnBy(column)

            Row {
                spacing: Theme.gap

                Card {
                    width: column.half
                    height: 92

                    GText { x: 12; y: 8; width: parent.width - 24; widget: view.screen.username; font: Theme.strong }
                    Detail { y: 34; widget: view.screen.totalLevel } // the longer one, above the signs
                    Detail { y: 53; width: parent.width - 152; widget: view.screen.gameMode; wrapMode: Text.Wrap }
                    Row {
                        anchors { right: parent.right; rightMargin: 4; bottom: parent.bottom; bottomMargin: 4 }

                        GButton {
                            widget: view.screen.withdrawalBox
                            kind: "icon"
                            icon.name: "cardboard-box"
                            text: qsTr("withdrawal_box")
                            Accessible.description: waiting.visible ? qsTr("received_items_waiting") : ""

                            GBox { id: waiting; x: 29; y: 6; width: 10; height: 10; radius: 5; visible: view.screen.itemsWaiting.visible; color: Theme.lamp; edge: Theme.deep; edgeWidth: 1 }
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
                    width: column.half
                    height: 92

                    GText { x: 12; y: 8; width: parent.width - 24 - (offer.visible ? offer.width : 0); widget: view.screen.activity; font: Theme.strong; fontSizeMode: Text.HorizontalFit }
                    GButton { id: offer; anchors { right: parent.right; rightMargin: 8 } y: 6; widget: view.screen.clanEvent; text: qsTr("join_clan_event"); kind: "link" }
                    Detail { y: 34; widget: view.screen.offlineLimit }
                    Detail { y: 53; width: parent.width - 24 - viewPets.width; widget: view.screen.pets }
                    Detail { y: 71; widget: view.screen.petActivity }
                    GButton { id: viewPets; anchors { right: parent.right; rightMargin: 8 } y: 48; widget: view.screen.viewPets; text: qsTr("view_pets"); kind: "link" }
                }
            }

            Card {
                id: sources

                readonly property int free: (claim.visible ? claim.x : width) - others.x - others.width - others.spacing
                readonly property bool split: view.screen.equipmentBoost.value > 0 || gear.implicitWidth > free ///< the gear has a line of its own

                width: column.inside
                height: split ? 86 : 38

                Row {
                    id: others
                    x: 12
                    y: Math.floor(19 - height / 2)
                    spacing: 16

                    GText { anchors.baseline: upgrades.baseline; text: qsTr("exp"); tone: Theme.muted }
                    GText { id: upgrades; widget: view.screen.upgradesBoost; font: Theme.label }
                    GText { widget: view.screen.clanBoost; font: Theme.label }
                    GText { widget: view.screen.adBoost; font: Theme.label }
                }
                GButton {
                    id: claim
                    anchors { right: parent.right; rightMargin: 8 }
                    y: 7
                    widget: view.screen.boostAvailable
                    kind: "link"
                    icon.name: "upgrade"
                    text: qsTr("boost_available")
                }
                Row {
                    x: sources.split ? 12 : others.x + others.width + others.spacing
                    y: sources.split ? 35 : -3
                    height: 44
                    spacing: Theme.gap

                    GText { id: gear; anchors.verticalCenter: parent.verticalCenter; widget: view.screen.equipmentBoost; font: Theme.label }
                    Repeater {
                        model: view.screen.boosts
                        RowLayer {}
                    }
                    GText {
                        anchors.verticalCenter: parent.verticalCenter
                        widget: view.screen.moreBoosts
                        text: "…"
                        font: Theme.strong
                        tone: Theme.muted
                        Accessible.name: qsTr("more_boosts")

                        GHint { text: qsTr("more_boosts") }
                    }
                }
            }

            Grid {
                id: grid
                width: column.inside
                columns: width < 520 ? 3 : 4 // or a short phone would cut their names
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
