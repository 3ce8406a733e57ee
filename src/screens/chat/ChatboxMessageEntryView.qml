import Game.chat
import Game.ui

GChatLine {
    required property ChatboxMessageEntry viewModel

    time: viewModel.time.text
    name: viewModel.name.text
    text: viewModel.words.text
    kind: viewModel.kind
    ironman: viewModel.ironman.visible
    premium: viewModel.premium.visible
    premiumPlus: viewModel.premiumPlus.visible
}
