import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property ClanCupPopupTopClans screen

    ClanCupList {
        anchors { fill: parent; bottomMargin: footer.height + Theme.gap }
        model: view.screen.entries
    }
    ClanCupFooter { id: footer; tab: view.screen }
}
