import QtQuick
import Game.ui

GMemberRow {
    required property MemberRow viewModel

    widget: viewModel.button
    marked: viewModel.marked
    status: viewModel.status.text
}
