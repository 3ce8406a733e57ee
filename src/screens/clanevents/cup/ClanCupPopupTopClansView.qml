import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property ClanCupPopupTopClans screen

    ClanCupList {
        anchors { fill: parent; bottomMargin: foot.height + Theme.gap }
        model: view.screen.entries
    }
    ClanCupFooter { id: foot; tab: view.screen }
}
