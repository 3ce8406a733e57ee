import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property ClanCupPopupTopClans viewModel

    ClanCupList {
        anchors { fill: parent; bottomMargin: footer.height + Theme.gap }
        model: view.viewModel.entries
    }
    ClanCupFooter { id: footer; tab: view.viewModel }
}
