import QtQuick
import QtQuick.Layouts
import Game.holiday
import Game.ui

GPopup {
    id: view
    required property HolidayEventDonationPopup screen

    popup: screen
    title: screen.title
    frameWidth: 372
    firstFocus: amount

    ColumnLayout {
        spacing: Theme.groupGap

        RowLayout {
            spacing: 12

            GIcon { widget: view.screen.ownedCurrency; size: 44 }
            GText { widget: view.screen.ownedCurrency; shrinkToFit: true; Layout.fillWidth: true }
        }
        GField { id: amount; widget: view.screen.amount; label: qsTr("amount"); replaceOnInput: true; Layout.fillWidth: true }
        GButton { widget: view.screen.donate; kind: "main"; Layout.fillWidth: true }
    }
}
