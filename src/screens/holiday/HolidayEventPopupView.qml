pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.holiday
import Game.ui

GPopup {
    id: view
    required property HolidayEventPopup viewModel

    component Line: GText { font: Theme.body; textColor: Theme.secondaryText; shrinkToFit: true; Layout.fillWidth: true }

    popup: viewModel
    title: viewModel.title
    frameWidth: 760
    firstFocus: donate

    ColumnLayout {
        spacing: Theme.phone ? 6 : 12

        Rectangle {
            implicitHeight: Theme.phone ? 36 : 84
            radius: Theme.panelRadius
            color: Qt.alpha(Theme.color(view.viewModel.background.color), 0.9)
            Layout.fillWidth: true

            GIcon { x: 24; anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.topLeft; size: Theme.phone ? 28 : 56 }
            GIcon { anchors.centerIn: parent; widget: view.viewModel.center; size: Theme.phone ? 32 : 72 }
            GIcon { x: parent.width - width - 24; anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.topRight; size: Theme.phone ? 28 : 56 }
        }
        GText { widget: view.viewModel.info; wrapMode: Text.Wrap; Layout.fillWidth: true }

        // The bar begins and ends at the centre of the first and the last milestone.
        Item {
            id: supplyBar

            readonly property real milestoneWidth: width / 10

            implicitHeight: 52
            Layout.fillWidth: true

            GBar { x: supplyBar.milestoneWidth / 2; width: supplyBar.width - supplyBar.milestoneWidth; height: 14; widget: view.viewModel.progression }
            Row {
                y: 14

                Repeater {
                    model: view.viewModel.milestones
                    RowLayer { width: supplyBar.milestoneWidth }
                }
            }
        }
        RowLayout {
            spacing: Theme.groupGap

            ColumnLayout {
                spacing: Theme.gap
                Layout.preferredWidth: 1
                Layout.alignment: Qt.AlignTop

                Line { widget: view.viewModel.supplyDecrease }
                Line { widget: view.viewModel.eventEnding }
                Line { widget: view.viewModel.refresh; font: Theme.note; textColor: Theme.muted }
            }
            ColumnLayout {
                spacing: Theme.gap
                Layout.preferredWidth: 1
                Layout.alignment: Qt.AlignTop

                RowLayout {
                    spacing: Theme.gap

                    GIcon { widget: view.viewModel.yourCurrency; size: 24 }
                    Line { widget: view.viewModel.yourCurrency; font: Theme.bold; textColor: Theme.text }
                }
                Line { widget: view.viewModel.donatedCurrency }
                Line { widget: view.viewModel.currencyDonatedByClan }
            }
        }
        RowLayout {
            spacing: Theme.gap

            GButton { widget: view.viewModel.purchaseWithGold; Layout.fillWidth: true; Layout.preferredWidth: 1 }
            GButton { widget: view.viewModel.bankedExperience; text: qsTr("holiday_banked_experience"); Layout.fillWidth: true; Layout.preferredWidth: 1 }
            GButton { widget: view.viewModel.topDonors; text: qsTr("holiday_top_donors"); Layout.fillWidth: true; Layout.preferredWidth: 1 }
        }
        GButton { id: donate; widget: view.viewModel.donate; kind: "main"; Layout.fillWidth: true; Layout.preferredHeight: Theme.phone ? 44 : 52 }
    }
}
