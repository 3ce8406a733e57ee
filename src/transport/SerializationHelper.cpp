#include "transport/SerializationHelper.h"

#include "base/Json.h"

namespace
{
class Writer
{
public:
    explicit Writer(bool pretty) : pretty(pretty) {}

    std::string Text;

    void Write(const Json &value)
    {
        if (const auto *object = value.if_object())
            WriteObject(*object);
        else if (const auto *array = value.if_array())
            WriteArray(*array);
        else
            JsonText::Append(Text, value);
    }

private:
    void WriteObject(const JsonObject &object)
    {
        Open('{');
        for (const auto &member : object) {
            if (member.value().is_null())
                continue;
            BeginElement();
            JsonText::Append(Text, std::string_view(member.key()));
            Text += pretty ? ": " : ":";
            Write(member.value());
        }
        Close('}');
    }
    void WriteArray(const JsonArray &array)
    {
        Open('[');
        for (const auto &element : array) {
            BeginElement();
            Write(element);
        }
        Close(']');
    }

    void Open(char bracket)
    {
        Text += bracket;
        ++depth;
    }
    void BeginElement()
    {
        if (!IsJustOpened())
            Text += ',';
        BreakLine();
    }
    void Close(char bracket)
    {
        --depth;
        if (!IsJustOpened())
            BreakLine();
        Text += bracket;
    }
    bool IsJustOpened() const { return Text.back() == '{' || Text.back() == '['; }
    void BreakLine()
    {
        if (pretty)
            Text += '\n' + std::string(2 * depth, ' ');
    }

    const bool pretty;
    size_t depth = 0;
};
} // namespace

Json DefaultSerializationHelper::DeserializeJson(std::string_view json) const
{
    Require(!json.empty(), "json is missing.");
    return ParseJson(json);
}

std::string DefaultSerializationHelper::SerializeJson(const Json &value, bool pretty) const
{
    Writer writer(pretty);
    if (!value.is_null())
        writer.Write(value);
    return writer.Text;
}

SerializationHelperSetting::SerializationHelperSetting()
    : Setting(std::make_shared<DefaultSerializationHelper>(),
              [](std::shared_ptr<ISerializationHelper> helper) {
                  Require(helper != nullptr, "SerializationHelper is missing.");
              })
{
}
