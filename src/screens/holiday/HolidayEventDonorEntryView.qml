import QtQuick
import Game.holiday
import Game.ui

GText {
    required property HolidayEventDonorEntry screen

    height: 28
    widget: screen.donor
    verticalAlignment: Text.AlignVCenter
}
