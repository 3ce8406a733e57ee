import QtQuick
import Game.ui

/// Shows the widgets of `SharedRowsTest` in the width of a popup: an amount picker, and rows for costs and
/// members.
Rectangle {
    id: page
    required property RowsModel costs
    required property RowsModel members
    required property AmountPicker amount
    required property bool phone

    color: Theme.panel

    GStage {
        phone: page.phone

        Column {
            x: 24; y: 24; width: 472; spacing: Theme.gap
            GAmountPicker { width: parent.width; widget: page.amount }
            Repeater { model: page.costs; RowLayer { width: parent?.width ?? 0 } }
        }
        Column {
            x: 540; y: 24; width: 372
            Repeater { model: page.members; RowLayer { width: parent?.width ?? 0 } }
        }
    }
}
