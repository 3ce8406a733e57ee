# awk -f join.awk English/*.csv Other/*.csv: one table with a column for each language. A text that a language
# lacks is the English one there.
FNR == 1 {
    language = substr($0, index($0, ",") + 1)
    if (!(language in known)) {
        known[language] = 1
        languages[++columns] = language
    }
    next
}
{
    key = substr($0, 1, index($0, ",") - 1)
    text = substr($0, index($0, ",") + 1)
    if (language == languages[1])
        keys[++rows] = key
    if (text != "")
        texts[language, key] = text
}
END {
    printf "key"
    for (i = 1; i <= columns; ++i)
        printf ",%s", languages[i]
    for (row = 1; row <= rows; ++row) {
        key = keys[row]
        printf "\n%s", key
        for (i = 1; i <= columns; ++i)
            printf ",%s", ((languages[i], key) in texts) ? texts[languages[i], key] : texts[languages[1], key]
    }
    printf "\n"
}
