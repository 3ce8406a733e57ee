import QtQuick
import Game.skilling
import Game.ui

GTile {
    required property UITask viewModel

    widget: viewModel.button
    picture: viewModel.icon.icon
    note: viewModel.info.text
    owned: viewModel.owned.text
    level: viewModel.levelRequirement.text
    lockReason: viewModel.lock.visible ? viewModel.lock.text : ""
    running: viewModel.progress.visible
    progress: viewModel.progress
    infoButton: viewModel.productInfo
}
