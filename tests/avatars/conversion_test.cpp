/*
 * Feeds avatar texts in two older formats through the converter and compares the result with the
 * present format. A text is parsed by ForeignXml, converted, and flattened by a helper into one
 * line per document, so that a single string comparison covers part number, position, scale and
 * colours. The remaining tests check how part names become numbers, and which texts the parser
 * refuses before any conversion begins.
 */
#include "avatars/xml/convertoldavatartonew.h"

#include "avatars/xml/colormath.h"
#include "avatars/xml/foreignxml.h"

#include <QStringEncoder>
#include <gtest/gtest.h>

using namespace mj;

namespace {

QDomDocument converted(const QString& text)
{
    return ConvertOldAvatarToNew::convertXML(ForeignXml::parse(text.toUtf8()).value());
}

/// "url elementID posX posY scaleX scaleY colours..." for each element.
std::string elementsOf(const QDomDocument& body)
{
    QStringList all;
    for (const QDomElement& avatar : ForeignXml::children(body.documentElement()))
        for (const QDomElement& element : ForeignXml::children(avatar)) {
            QStringList words;
            for (const char* name : {"url", "elementID", "posX", "posY", "scaleX", "scaleY"})
                words << element.attribute(name);
            for (const QDomElement& colour : ForeignXml::children(element))
                words << colour.text();
            all << words.join(' ');
        }
    return all.join(", ").toStdString();
}

TEST(OldAvatars, OfBothFormatsBecomePresentOnes)
{
    // The second pic has vis='0' and must leave no element behind. The link value without 0x is
    // there to be unreadable beside its neighbours.
    const QString pic =
        "<pic vis='1'><caption>a.b/hats/hat2.x</caption><thumbnail>hat</thumbnail><xy0>50</xy0>"
        "<xy1>150</xy1><xy2>85</xy2><xy3>10</xy3><xy4>20</xy4><image>2</image><link>0xff0000</link>"
        "<link0>0x10</link0><link1>ff</link1><link2>0xFF</link2></pic><pic vis='0'/>";
    const QString missing = "<pic vis='1'><caption>Undefined</caption><thumbnail>UNDEFINED</thumbnail>"
                            "<xy2>undefined</xy2><xy3>4</xy3></pic>";
    const QDomDocument single = converted("<images>" + pic + missing + "</images>");
    // The position comes from xy3 and xy4: 10 + 114.8 = 124.8, and 101.8 - 20 = 81.8, as y counts
    // the other way. The scale is xy1 and xy2 in hundredths. An unreadable xy2 becomes NaN, not
    // zero.
    EXPECT_EQ(elementsOf(single), "149 13 124.8 81.8 1.5 0.85 16711680 255, -1 0 4 0 0 NaN");
    EXPECT_EQ(single.documentElement().firstChildElement().attribute("defaults"), "True");

    const QDomDocument many =
        converted("<avatars><avatar id='3' defaults='true'>" + pic + missing + "</avatar></avatars>");
    // The same numbers mean other things here: xy0 and xy1 are the scale, xy2 and xy3 the
    // position, so 85 + 114.8 = 199.8 and 101.8 - 10 = 91.8. The missing part gives 0 - 4 = -4.
    EXPECT_EQ(elementsOf(many), "149 13 199.8 91.8 0.5 1.5 16 NaN, none none none -4 0 0");
    const QDomElement avatar = many.documentElement().firstChildElement();
    EXPECT_EQ(avatar.attribute("id") + avatar.attribute("defaults") + avatar.attribute("date"), "3trueold");

    EXPECT_FALSE(converted("<body><avatar/></body>").documentElement().hasAttribute("date"));
    EXPECT_TRUE(converted("<other><avatar/></other>").documentElement().isNull());
    EXPECT_TRUE(converted("").documentElement().isNull());
}

TEST(OldAvatars, NameTheirPartsByFolderAndNumber)
{
    // The first entry spells out std::pair, which gives the bare braces after it their type. The
    // last folder counts, so bg/bg/face is a face, and the file ending may be absent.
    for (const auto& [caption, id] : {std::pair("x/hair/hair12.p", "147"),
                                      {"noses/nose3", "195"},
                                      {"earrings/earrings1.p", "79"},
                                      {"bg/bg/face/face1", "118"},
                                      {"eyes/other1", "NaN"},
                                      {"eyes/eyesA", "NaN"},
                                      {"shoes/1", "-1"}})
        EXPECT_EQ(elementsOf(converted(
                      QString("<images><pic vis='1'><caption>%1</caption></pic></images>").arg(caption))),
                  std::string(id) + " 0 0 0 0 0");
    // Values above 255 are capped and small ones padded to two digits.
    EXPECT_EQ(ColorMath::d2h(300) + ColorMath::d2h(10), "FF0A");
    EXPECT_TRUE(std::isnan(ColorMath::hex2dec("fg")));
}

TEST(ForeignXml, IsRefusedWithEntitiesOrBeyondAnyAvatarsSize)
{
    QByteArray attributes;
    for (int i = 0; i < 100; ++i)
        attributes += " a" + QByteArray::number(i) + "=''";
    const QString bomb = "<!DOCTYPE b [<!ENTITY e 'boom'>]><body>&e;</body>";
    QStringEncoder twoBytes(QStringConverter::Utf16LE, QStringConverter::Flag::WriteBom);
    // mid(2) cuts off the opening of the DOCTYPE, which stands here in UTF-7 instead, so a search
    // of the raw bytes would not find it.
    const QByteArray hidden = "<?xml version='1.0' encoding='UTF-7'?>+ADw-+ACE-" + bomb.toUtf8().mid(2);
    // The explicit length 8 keeps the zero byte, at which the constructor would otherwise stop.
    for (const QByteArray& text :
         {QByteArray(twoBytes(bomb)), hidden, QByteArray("<body/>\0", 8),
          QByteArray("<!DOCTYPE b [<!ENTITY e SYSTEM 'file:///etc/hostname'>]><body>&e;</body>"),
          QByteArray("<body>"), QByteArray("<a>").repeated(5000) + QByteArray("</a>").repeated(5000),
          "<body>" + QByteArray("<a/>").repeated(100000) + "</body>", "<body" + attributes + "/>"})
        EXPECT_FALSE(ForeignXml::parse(text)) << text.left(20).toStdString();
}

}
