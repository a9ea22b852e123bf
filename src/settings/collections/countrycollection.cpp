/*
 * Builds the country choices from one string of codes, in the order of the string and not of the
 * translated names. The string is written as adjacent literals, so every line but the last must
 * end in a bar; without it BN and BG would merge into one code.
 */
#include "settings/collections/countrycollection.h"

namespace mj {

// As the server stores them: it says UK, and keeps TP and AN.
static const char* const codes =
    "|"
    "AF|AL|DZ|AS|AD|AO|AI|AG|AN|AR|AM|AW|AU|AT|AZ|BS|BH|BD|BB|BY|BE|BZ|BJ|BM|BT|BO|BA|BW|BV|BR|VG|BN|"
    "BG|BF|BI|KH|CM|CA|CV|KY|CF|TD|CL|CN|CO|KM|CD|CG|CK|CR|CI|HR|CU|CY|CZ|DK|DJ|DM|DO|TP|EC|EG|SV|GQ|"
    "ER|EE|ET|FK|FO|FJ|FI|FR|GA|GM|GE|DE|GH|GI|GR|GL|GD|GT|GN|GW|GY|HT|VA|HN|HK|HU|IS|IN|ID|IR|IQ|IE|"
    "IL|IT|JM|JP|JO|KZ|KE|KI|KP|KR|KW|KG|LA|LV|LB|LS|LR|LY|LI|LT|LU|MO|MK|MG|MW|MY|MV|ML|MT|MH|MR|MU|"
    "MX|FM|MD|MC|MN|ME|MS|MA|MZ|MM|MP|NA|NR|NP|NL|NZ|NI|NE|NG|NO|OM|PK|PW|PA|PG|PY|PE|PH|PL|PT|QA|RO|"
    "RU|RW|SH|LC|VC|WS|SM|ST|SA|SN|SC|RS|SL|SG|SK|SI|SB|SO|ZA|GS|SS|ES|LK|KN|VC|SD|SR|SZ|SE|CH|SY|TW|"
    "TJ|TZ|TH|TL|TG|TO|TT|TN|TR|TM|TC|TV|UG|UA|AE|UK|UY|US|UZ|VU|VE|VN|EH|YE|ZM|ZW";

QVariantList CountryCollection::generateSource() const
{
    QVariantList items;
    // The bar at the start makes split() yield an empty first code. That is the "no country"
    // entry, labelled from the key "Countries."; skipping empty parts would lose it.
    for (const QString& code : QString(codes).split('|'))
        items << QVariantMap{{"data", code}, {"label", Res::getValue("Countries." + code)}};
    return items;
}

}
