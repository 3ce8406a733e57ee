pragma ComponentBehavior: Bound
import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property GuildEventsView screen

    // On phones, these tabs are hidden while the player is in a party, because the list of members needs the
    // space.
    GSegments {
        id: typeTabs
        visible: !(Theme.phone && view.screen.party.active)
        width: 320
        GChoice { widget: view.screen.skillingEvents; selected: widget.color === "positive"; text: qsTr("skilling") }
        GChoice { widget: view.screen.combatEvents; selected: widget.color === "positive"; text: qsTr("combat") }
    }
    GScroll {
        id: list
        anchors { fill: parent; topMargin: typeTabs.height + Theme.gap }
        visible: !view.screen.party.active

        Column {
            spacing: Theme.gap

            Repeater { model: view.screen.entries; RowLayer { width: list.availableWidth } }
        }
    }
    ScreenLayer { anchors { fill: parent; topMargin: typeTabs.visible ? typeTabs.height + Theme.gap : 0 } screen: view.screen.party }
}
