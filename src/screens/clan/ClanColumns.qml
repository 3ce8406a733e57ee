pragma ComponentBehavior: Bound
import QtQuick
import Game.ui

/// The values of one clan in the table of search results, one column for each. Also shows the table's
/// headings.
Row {
    id: columns

    property var texts: [] ///< one text per column
    property font font: Theme.small
    property color textColor: Theme.secondaryText

    readonly property var columnWidths: [78, 76, 86, Theme.phone ? 98 : 88, 68, 84]

    Repeater {
        model: columns.texts.length

        GText {
            required property int index

            height: columns.height
            verticalAlignment: Text.AlignVCenter
            width: columns.columnWidths[index]
            rightPadding: 6
            text: columns.texts[index]
            font: columns.font
            color: columns.textColor
            shrinkToFit: true
            wrapMode: Text.WordWrap
            lineHeight: 1
            readAloud: false
        }
    }
}
