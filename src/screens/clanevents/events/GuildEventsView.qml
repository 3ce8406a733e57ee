pragma ComponentBehavior: Bound
import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property GuildEventsView viewModel

    // On phones, these tabs are hidden while the player is in a party, because the list of members needs the
    // space.
    GSegments {
        id: typeTabs
        visible: !(Theme.phone && view.viewModel.party.active)
        width: 320
        GChoice { widget: view.viewModel.skillingEvents; selected: widget.color === "positive"; text: qsTr("skilling") }
        GChoice { widget: view.viewModel.combatEvents; selected: widget.color === "positive"; text: qsTr("combat") }
    }
    GScroll {
        id: list
        anchors { fill: parent; topMargin: typeTabs.height + Theme.gap }
        visible: !view.viewModel.party.active

        Column {
            spacing: Theme.gap

            Repeater { model: view.viewModel.entries; RowLayer { width: list.availableWidth } }
        }
    }
    ViewLayer { anchors { fill: parent; topMargin: typeTabs.visible ? typeTabs.height + Theme.gap : 0 } viewModel: view.viewModel.party }
}
