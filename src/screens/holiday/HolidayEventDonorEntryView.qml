import QtQuick
import Game.holiday
import Game.ui

GText {
    required property HolidayEventDonorEntry viewModel

    height: 28
    widget: viewModel.donor
    verticalAlignment: Text.AlignVCenter
}
