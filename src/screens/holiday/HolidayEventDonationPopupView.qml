import QtQuick
import QtQuick.Layouts
import Game.holiday
import Game.ui

GPopup {
    id: view
    required property HolidayEventDonationPopup viewModel

    popup: viewModel
    title: viewModel.title
    frameWidth: 372
    firstFocus: amount

    ColumnLayout {
        spacing: Theme.groupGap

        RowLayout {
            spacing: 12

            GIcon { widget: view.viewModel.ownedCurrency; size: 44 }
            GText { widget: view.viewModel.ownedCurrency; shrinkToFit: true; Layout.fillWidth: true }
        }
        GField { id: amount; widget: view.viewModel.amount; label: qsTr("amount"); replaceOnInput: true; Layout.fillWidth: true }
        GButton { widget: view.viewModel.donate; kind: "main"; Layout.fillWidth: true }
    }
}
