#include "ui/widgets/AmountPicker.h"

#include <cmath>

#include "base/NumberFormat.h"

namespace
{
bool IsTooLarge(const Decimal &number)
{
    return number > Decimal(std::numeric_limits<int>::max());
}

void LogTypo(std::string_view text, bool isTooLarge)
{
    Log::Info("Couldn't parse input field: " + std::string(text));
    if (isTooLarge)
        Log::Info("Can parse double though, which means that the number is larger than an int. "
                  "Let's set it to max.");
}
} // namespace

const AmountPicker::Rules AmountPicker::InventoryRules{SliderScale::FractionSnappedOnRelease,
                                                       InvalidInput::SetsOneOrMax};

AmountPicker::AmountPicker()
{
    subscriptions.Subscribe(minus.OnClick, [this] { step(-1); });
    subscriptions.Subscribe(plus.OnClick, [this] { step(1); });
    subscriptions.Subscribe(maximum.OnClick, [this] { Set(SuggestedMax(), Origin::Press); });
    subscriptions.Subscribe(slider.OnMove, [this](double position) { OnSliderMoved(position); });
    subscriptions.Subscribe(slider.OnDrag, [this] {
        if (std::exchange(movedWhileHeld, false))
            OnSliderReleased();
    });
    subscriptions.Subscribe(field.OnEdit, [this](const std::string &text) { OnFieldEdited(text); });
    subscriptions.Subscribe(field.OnFocus, [this] { field.SetText(std::to_string(amount)); });
}

void AmountPicker::Setup(Rules rules, Limits limits, std::int64_t amount)
{
    this->rules = rules;
    this->limits = limits;
    this->amount = Clamp(amount);
    movedWhileHeld = false;
    field.SetText(std::to_string(this->amount));
    ShowOnSlider();
}

void AmountPicker::SetLimits(Limits limits)
{
    this->limits = limits;
    Set(amount, Origin::Limits);
}

void AmountPicker::step(int change)
{
    const auto next = amount + change;
    Log::Guard([&] { Set(change > 0 ? std::min(next, SuggestedMax()) : next, Origin::Press); });
}

void AmountPicker::Set(std::int64_t newAmount, Origin origin)
{
    const auto before = std::exchange(amount, Clamp(newAmount));
    // If the typed text was corrected to 1, selects it in the field, so that the next typed digit replaces
    // it.
    if (origin == Origin::Field && amount <= 1)
        field.Correct(std::to_string(amount));
    else if (origin != Origin::Limits || amount != before) // new limits must not disturb the player's typing
        field.SetText(std::to_string(amount));
    if (rules.Scale != SliderScale::FractionSnappedOnRelease || !slider.IsBeingDragged())
        ShowOnSlider();
    if (amount != before)
        OnChange(amount);
}

void AmountPicker::ShowOnSlider()
{
    slider.SetValue(1); // valid in every range, so that SetRange() raises no change
    if (rules.Scale == SliderScale::Amount) {
        slider.SetRange(1, double(std::max<std::int64_t>(SuggestedMax(), 1)), true);
        slider.SetValue(double(amount));
    } else {
        slider.SetRange(0, 1);
        slider.SetValue(amount > 0 ? double(amount) / double(limits.Max) : 0);
    }
}

void AmountPicker::OnSliderMoved(double position)
{
    movedWhileHeld = slider.IsBeingDragged();
    if (rules.Scale == SliderScale::Amount)
        Set(std::llrint(position), Origin::Press);
    else if (position >= 0.999)
        Set(limits.Max, Origin::Press);
    else
        // Multiplies as `float`, because `double` would round some amounts differently.
        Set(std::llrint(float(limits.Max) * float(position)), Origin::Press);
}

void AmountPicker::OnSliderReleased()
{
    if (rules.Scale != SliderScale::FractionSnappedOnRelease)
        return;
    const auto maxAmount = double(limits.Max);
    const double snapped =
        maxAmount >= 2 ? std::nearbyint(slider.Value() * (maxAmount - 1)) / (maxAmount - 1) : 0;
    Set(std::llrint(std::min(snapped * maxAmount, double(MaxAtOnce))), Origin::Press);
}

void AmountPicker::OnFieldEdited(std::string_view text)
{
    if (const auto whole = NumberFormat::ReadInt(text)) {
        field.SetText(std::to_string(*whole));
        Set(*whole, Origin::Field);
    } else if (NumberFormat::IsUnfinished(text)) {
        return; // wait for more digits
    } else if (rules.OnInvalidInput == InvalidInput::SetsOneOrMax) {
        const auto number = NumberFormat::Read(text);
        const bool isTooLarge = number && IsTooLarge(*number);
        if (number && !isTooLarge)
            return; // 1.250 may mean 1250 or 1.25, so it is ignored
        LogTypo(text, isTooLarge);
        Set(isTooLarge ? limits.Max : 1, Origin::Field);
    } else if (rules.OnInvalidInput == InvalidInput::SetsOne) {
        Set(1, Origin::Field);
    }
}

std::int64_t AmountPicker::Clamp(std::int64_t newAmount) const
{
    return limits.Max > 0 ? std::clamp<std::int64_t>(newAmount, 1, std::min(limits.Max, MaxAtOnce)) : 0;
}
