import QtQuick
import QtQuick.Layouts
import Game.holiday
import Game.ui

GPopup {
    id: view
    required property HolidayEventPurchaseCurrencyPopup screen

    popup: screen
    title: screen.title
    firstFocus: gold

    ColumnLayout {
        spacing: Theme.groupGap

        GText { widget: view.screen.info; wrapMode: Text.Wrap; Layout.fillWidth: true }
        RowLayout {
            spacing: 12

            GField { id: gold; widget: view.screen.gold; label: qsTr("gold_in_millions"); Layout.fillWidth: true; Layout.preferredWidth: 1 }
            GIcon { widget: view.screen.receivedCurrency; size: 40; Layout.alignment: Qt.AlignBottom }
            GText {
                widget: view.screen.receivedCurrency
                font: Theme.largeBold
                verticalAlignment: Text.AlignVCenter
                Layout.fillWidth: true
                Layout.preferredWidth: 1
                Layout.preferredHeight: 44
                Layout.alignment: Qt.AlignBottom
            }
        }
        GButton { widget: view.screen.purchase; kind: "main"; Layout.fillWidth: true }
    }
}
