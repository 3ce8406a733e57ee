import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property ClanCupPopupLocalStandings viewModel

    GSegments {
        id: typeTabs
        width: 260
        GChoice { widget: view.viewModel.skilling; text: qsTr("skilling") }
        GChoice { widget: view.viewModel.combat; text: qsTr("combat") }
    }
    GText {
        anchors { left: typeTabs.right; leftMargin: Theme.groupGap; right: parent.right; verticalCenter: typeTabs.verticalCenter }
        widget: view.viewModel.cupCredits
        font: Theme.bold
        horizontalAlignment: Text.AlignRight
        shrinkToFit: true
    }
    ClanCupList {
        anchors { fill: parent; topMargin: typeTabs.height + Theme.gap; bottomMargin: footer.height + Theme.gap }
        model: view.viewModel.entries
    }
    ClanCupFooter { id: footer; tab: view.viewModel }
}
