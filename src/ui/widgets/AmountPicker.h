#pragma once

#include <cstdint>
#include <limits>

#include "ui/Screen.h"
#include "ui/widgets/Slider.h"
#include "ui/widgets/TextField.h"

/// One amount, which the player sets with a slider, a field, or minus, plus and maximum. It is at least 1,
/// unless there is nothing to choose from. A `GAmountPicker` draws it, without the parts that are hidden.
///
///     amount.Setup(AmountPicker::OwnStack, {.Most = owned});
class AmountPicker : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")
    CONTROL(Slider, slider)
    CONTROL(TextField, field)
    WIDGET(minus)
    WIDGET(plus)
    WIDGET(maximum)

public:
    /// What the place of the knob means.
    enum class Knob {
        Pieces,       ///< the amount itself, from 1 to what is offered
        Share,        ///< a share of all that there is, rounded half to even
        SnappedShare, ///< the same, but a knob that is let go snaps to steps of 1 ÷ (all − 1)
    };
    /// What becomes of a typed text that is no whole number, or a larger one than 32 bits hold.
    enum class Typo {
        One,
        LargeIsAll, ///< all that there is for a larger one, 1 for no number; what has places is ignored
        Ignored,    ///< the amount stays, and shows again when the caret leaves
    };
    struct Rules {
        Knob Slides = Knob::Pieces;
        Typo Typos = Typo::One;
    };
    struct Limits {
        std::int64_t Max = 0; ///< all that there is
        /// Where plus, maximum and a slider of pieces end, if that is sooner. More can still be typed.
        std::int64_t Offered = std::numeric_limits<std::int64_t>::max();
    };

    /// For pieces out of the player's inventory.
    static const Rules OwnStack;
    /// No request carries more.
    static constexpr std::int64_t MaxAtOnce = 2'000'000'000;

    Event<std::int64_t> OnChange; ///< the amount is another one

    AmountPicker();

    /// Begins anew, and tells nobody.
    void Setup(Rules rules, Limits limits, std::int64_t amount = 1);
    /// Lowers an amount above the new `Max`, which counts as a change.
    void SetLimits(Limits limits);

    std::int64_t Amount() const { return amount; }

    /// What the arrow keys do on the slider, and minus and plus.
    Q_INVOKABLE void step(int pieces);

private:
    enum class Origin { Press, Field, Limits };

    void Set(std::int64_t wanted, Origin origin);
    void ShowOnSlider();
    void OnSliderMoved(double place);
    void OnSliderLetGo();
    void OnFieldEdited(std::string_view text);

    std::int64_t Fit(std::int64_t wanted) const;
    std::int64_t Offered() const { return Fit(limits.Offered); }

    Rules rules{Knob::Pieces, Typo::One};
    Limits limits{0, 0};
    std::int64_t amount = 0;
    bool movedWhileHeld = false;
    Subscriptions parts;
};
