import Game.pets
import Game.ui

GDropDown {
    required property PetTaskDropdown viewModel
    widget: viewModel.tasks
}
