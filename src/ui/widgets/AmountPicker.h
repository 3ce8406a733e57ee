#pragma once

#include <cstdint>
#include <limits>

#include "ui/ViewModel.h"
#include "ui/widgets/Slider.h"
#include "ui/widgets/TextField.h"

/// Lets the player choose an amount with a slider, a text field, or the buttons minus, plus and maximum. The
/// amount is at least 1, or 0 if there is nothing to choose from. Its view is a `GAmountPicker`.
///
/// Example: `amount.Setup(AmountPicker::InventoryRules, {.Max = owned});`
class AmountPicker : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")
    CONTROL(Slider, slider)
    CONTROL(TextField, field)
    WIDGET(minus)
    WIDGET(plus)
    WIDGET(maximum)

public:
    /// The meaning of the slider's position.
    enum class SliderScale {
        Amount,                   ///< the amount itself, from 1 to `Limits::SuggestedMax`
        Fraction,                 ///< a share of `Limits::Max`, from 0 to 1
        FractionSnappedOnRelease, ///< like `Fraction`, but snaps to whole amounts when released
    };
    /// What happens if the typed text is not a whole number or does not fit into 32 bits.
    enum class InvalidInput {
        SetsOne,
        SetsOneOrMax, ///< sets the maximum for too large numbers, and 1 for letters
        KeepsAmount,  ///< does not change the amount
    };
    struct Rules {
        SliderScale Scale = SliderScale::Amount;
        InvalidInput OnInvalidInput = InvalidInput::SetsOne;
    };
    struct Limits {
        std::int64_t Max = 0; ///< the amount that the player has or can get
        /// The limit of the plus and maximum buttons. The player can type larger amounts, up to `Max`.
        std::int64_t SuggestedMax = std::numeric_limits<std::int64_t>::max();
    };

    /// For items from the player's inventory.
    static const Rules InventoryRules;
    /// The maximum amount in one request to the server.
    static constexpr std::int64_t MaxAtOnce = 2'000'000'000;

    Event<std::int64_t> OnChange; ///< raised after the amount has changed

    AmountPicker();

    /// Sets the rules, limits and amount without raising `OnChange`.
    void Setup(Rules rules, Limits limits, std::int64_t amount = 1);
    /// Changes the limits. If the amount is above the new `Max`, lowers it and raises `OnChange`.
    void SetLimits(Limits limits);

    std::int64_t Amount() const { return amount; }

    /// Called for the minus and plus buttons, and for the arrow keys on the slider.
    Q_INVOKABLE void step(int change);

private:
    enum class Origin { Press, Field, Limits };

    void Set(std::int64_t newAmount, Origin origin);
    void ShowOnSlider();
    void OnSliderMoved(double position);
    void OnSliderReleased();
    void OnFieldEdited(std::string_view text);

    std::int64_t Clamp(std::int64_t newAmount) const;
    std::int64_t SuggestedMax() const { return Clamp(limits.SuggestedMax); }

    Rules rules{SliderScale::Amount, InvalidInput::SetsOne};
    Limits limits{0, 0};
    std::int64_t amount = 0;
    bool movedWhileHeld = false;
    Subscriptions subscriptions;
};
