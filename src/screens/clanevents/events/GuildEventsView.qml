pragma ComponentBehavior: Bound
import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property GuildEventsView screen

    GSegments {
        id: kinds
        width: 320
        GChoice { widget: view.screen.skillingEvents; selected: widget.color === "positive"; text: qsTr("skilling") }
        GChoice { widget: view.screen.combatEvents; selected: widget.color === "positive"; text: qsTr("combat") }
    }
    GScroll {
        anchors { fill: parent; topMargin: kinds.height + Theme.gap }
        visible: !view.screen.party.active

        Column {
            id: column
            spacing: Theme.gap

            Repeater { model: view.screen.entries; RowLayer { width: column.width - 12 } }
        }
    }
    ScreenLayer { anchors { fill: parent; topMargin: kinds.height + Theme.gap } screen: view.screen.party }
}
