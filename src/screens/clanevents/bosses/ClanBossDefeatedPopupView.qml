pragma ComponentBehavior: Bound
import QtQuick
import Game.clanevents
import Game.ui

GPopup {
    id: view
    required property ClanBossDefeatedPopup viewModel

    popup: viewModel
    title: viewModel.title
    frameWidth: 760

    Item {
        id: content
        implicitHeight: Math.min(420, view.maxContentHeight)

        component Heading: GText { font: Theme.smallBold; textColor: Theme.muted }

        GText { id: kills; text: view.viewModel.kills.text; font: Theme.largeBold }
        Heading { id: recent; y: 36; width: content.width * 0.36; text: qsTr("loot_of_the_last_kill") }
        GList {
            anchors { top: recent.bottom; topMargin: Theme.gap; bottom: parent.bottom }
            width: recent.width
            model: view.viewModel.mostRecentLoot
            Accessible.name: recent.text
        }
        Heading { id: total; x: recent.width + Theme.groupGap; y: 36; width: content.width - x; text: qsTr("loot_of_this_fight") }
        GList {
            anchors { top: total.bottom; topMargin: Theme.gap; bottom: parent.bottom }
            x: total.x
            width: total.width
            model: view.viewModel.players
            Accessible.name: total.text
        }
    }
}
