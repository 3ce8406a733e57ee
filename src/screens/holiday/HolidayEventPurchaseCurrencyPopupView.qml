import QtQuick
import QtQuick.Layouts
import Game.holiday
import Game.ui

GPopup {
    id: view
    required property HolidayEventPurchaseCurrencyPopup viewModel

    popup: viewModel
    title: viewModel.title
    firstFocus: gold

    ColumnLayout {
        spacing: Theme.groupGap

        GText { widget: view.viewModel.info; wrapMode: Text.Wrap; Layout.fillWidth: true }
        RowLayout {
            spacing: 12

            GField { id: gold; widget: view.viewModel.gold; label: qsTr("gold_in_millions"); Layout.fillWidth: true; Layout.preferredWidth: 1 }
            GIcon { widget: view.viewModel.receivedCurrency; size: 40; Layout.alignment: Qt.AlignBottom }
            GText {
                widget: view.viewModel.receivedCurrency
                font: Theme.largeBold
                verticalAlignment: Text.AlignVCenter
                Layout.fillWidth: true
                Layout.preferredWidth: 1
                Layout.preferredHeight: 44
                Layout.alignment: Qt.AlignBottom
            }
        }
        GButton { widget: view.viewModel.purchase; kind: "main"; Layout.fillWidth: true }
    }
}
