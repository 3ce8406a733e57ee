import Game.pets
import Game.ui

GDropDown {
    required property PetTaskDropdown screen
    widget: screen.tasks
}
