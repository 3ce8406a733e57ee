import QtQuick
import Game.skilling
import Game.ui

UITaskWithCostsView {
    id: view

    GText {
        width: parent.width
        topPadding: 2
        widget: (view.viewModel as UITaskBrewing).description
        font: Theme.note
        color: view.mutedColor
        wrapMode: Text.Wrap
        maximumLineCount: 4
    }
}
