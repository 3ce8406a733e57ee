pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.market
import Game.ui

GPopup {
    id: view
    required property ShopItemSelectionPopup screen

    popup: screen
    caption: qsTr("list_in_shop")
    firstFocus: filter
    foot: GButton { widget: view.screen.proceed; text: qsTr("list_for_sale"); icon.name: "price"; kind: "main" }

    ColumnLayout {
        spacing: Theme.groupGap

        GField { id: filter; widget: view.screen.filter; icon: "search"; placeholderText: qsTr("search_items"); Layout.fillWidth: true }
        GScroll {
            Layout.fillWidth: true
            Layout.preferredHeight: Math.min(places.implicitHeight, view.room < 400 ? 128 : 194) // two rows of places, or three

            Flow {
                id: places
                spacing: 6

                Repeater { model: view.screen.items; RowLayer {} }
            }
        }
        GText { widget: view.screen.selectedItem; Layout.fillWidth: true }
        GAmountPicker { widget: view.screen.amount; Layout.fillWidth: true }
        GField { widget: view.screen.price; label: qsTr("price_of_one"); replaced: true; placeholderText: "0"; inputMethodHints: Qt.ImhDigitsOnly; Layout.fillWidth: true }
        GText { widget: view.screen.tax; font: Theme.note; tone: Theme.muted; wrapMode: Text.Wrap; Layout.fillWidth: true }
    }
}
