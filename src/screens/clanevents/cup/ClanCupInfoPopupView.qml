import QtQuick
import Game.clanevents
import Game.ui

GPopup {
    id: view
    required property ClanCupInfoPopup screen

    popup: screen
    caption: qsTr("clan_cup")
    frameWidth: 372

    Column {
        spacing: Theme.groupGap

        GText { width: parent.width; text: qsTr("clan_cup_explained"); wrapMode: Text.Wrap }
        GText { width: parent.width; widget: view.screen.clanCreditRewards; font: Theme.bold; lineHeight: 1.25 }
        GText { width: parent.width; widget: view.screen.clanCupWillEnd; textColor: Theme.info; shrinkToFit: true }
    }
}
