pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.market
import Game.ui

GPopup {
    id: view
    required property ShopItemSelectionPopup viewModel

    popup: viewModel
    caption: qsTr("list_in_shop")
    frameWidth: Theme.phone ? 960 : 520 // Two columns on a phone, where the window is low but wide.
    firstFocus: filter
    footer: GButton { widget: view.viewModel.proceed; text: qsTr("list_for_sale"); icon.name: "price"; kind: "main" }

    GridLayout {
        columns: Theme.phone ? 2 : 1
        columnSpacing: Theme.groupGap
        rowSpacing: Theme.groupGap

        ColumnLayout {
            spacing: Theme.groupGap
            Layout.preferredWidth: 1
            Layout.alignment: Qt.AlignTop

            GField { id: filter; widget: view.viewModel.filter; icon: "search"; placeholderText: qsTr("search_items"); Layout.fillWidth: true }
            GScroll {
                id: itemList
                Layout.fillWidth: true
                Layout.preferredHeight: Math.min(itemGrid.implicitHeight, 194) // Three rows of items.

                Flow {
                    id: itemGrid
                    rightPadding: width - itemList.availableWidth
                    spacing: 6

                    Repeater { model: view.viewModel.items; RowLayer {} }
                }
            }
        }
        ColumnLayout {
            spacing: Theme.phone ? Theme.gap : Theme.groupGap
            Layout.preferredWidth: 1
            Layout.alignment: Qt.AlignTop

            GText { widget: view.viewModel.selectedItem; wrapMode: Text.Wrap; Layout.fillWidth: true }
            GAmountPicker { widget: view.viewModel.amount; Layout.fillWidth: true }
            GField { widget: view.viewModel.price; label: qsTr("price_of_one"); replaceOnInput: true; placeholderText: "0"; inputMethodHints: Qt.ImhDigitsOnly; Layout.fillWidth: true }
            GText { widget: view.viewModel.tax; font: Theme.note; textColor: Theme.muted; wrapMode: Text.Wrap; Layout.fillWidth: true }
        }
    }
}
