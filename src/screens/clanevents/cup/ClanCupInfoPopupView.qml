import QtQuick
import Game.clanevents
import Game.ui

GPopup {
    id: view
    required property ClanCupInfoPopup viewModel

    popup: viewModel
    caption: qsTr("clan_cup")
    frameWidth: 372

    Column {
        spacing: Theme.groupGap

        GText { width: parent.width; text: qsTr("clan_cup_explained"); wrapMode: Text.Wrap }
        GText { width: parent.width; widget: view.viewModel.clanCreditRewards; font: Theme.bold; lineHeight: 1.25 }
        GText { width: parent.width; widget: view.viewModel.clanCupWillEnd; textColor: Theme.info; shrinkToFit: true }
    }
}
