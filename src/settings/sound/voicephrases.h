#pragma once

// The phrases of the voice chat: id, name of the recording, what the voice says.
// Greetings 100, praise 200, questions 300, answers and farewells 400, complaints and leaving 500.
#define MJ_VOICE_PHRASES(PHRASE)                                                                             \
    PHRASE(100, "GLA", "Good luck, all!")                                                                    \
    PHRASE(101, "HiEveryone", "Hi, everyone!")                                                               \
    PHRASE(102, "Hello", "Hello!")                                                                           \
    PHRASE(103, "GoodMorning", "Good morning!")                                                              \
    PHRASE(104, "GoodAfternoon", "Good afternoon!")                                                          \
    PHRASE(105, "GoodEvening", "Good evening!")                                                              \
    PHRASE(106, "NiceToMeetYou", "Nice to meet you!")                                                        \
    PHRASE(107, "NiceToSeeYouAgain", "Nice to see you again!")                                               \
    PHRASE(108, "WelcomeBack", "Welcome back!")                                                              \
    PHRASE(109, "HowAreYou", "How are you?")                                                                 \
    PHRASE(110, "FineThankYou", "Fine, thank you.")                                                          \
    PHRASE(111, "LetsPlay", "Let's play!")                                                                   \
    PHRASE(112, "LetsBegin", "Let's begin!")                                                                 \
    PHRASE(113, "ReadyWhenYouAre", "Ready when you are.")                                                    \
    PHRASE(114, "YEP", "Yep!")                                                                               \
    PHRASE(115, "HaveFun", "Have fun!")                                                                      \
    PHRASE(116, "GoodLuck", "Good luck!")                                                                    \
    PHRASE(117, "ImNewHere", "I'm new here.")                                                                \
    PHRASE(200, "WellDone", "Well done!")                                                                    \
    PHRASE(201, "NiceHand", "Nice hand!")                                                                    \
    PHRASE(202, "GreatGame", "Great game!")                                                                  \
    PHRASE(203, "Congratulations", "Congratulations!")                                                       \
    PHRASE(204, "WellPlayed", "Well played!")                                                                \
    PHRASE(205, "BeautifulHand", "Beautiful hand!")                                                          \
    PHRASE(206, "LuckyYou", "Lucky you!")                                                                    \
    PHRASE(207, "GoodMove", "Good move!")                                                                    \
    PHRASE(208, "WOW", "Wow!")                                                                               \
    PHRASE(209, "Amazing", "Amazing!")                                                                       \
    PHRASE(210, "ThatWasQuick", "That was quick!")                                                           \
    PHRASE(211, "ThatWasClose", "That was close!")                                                           \
    PHRASE(212, "WhatAHand", "What a hand!")                                                                 \
    PHRASE(213, "Bravo", "Bravo!")                                                                           \
    PHRASE(214, "NiceTry", "Nice try!")                                                                      \
    PHRASE(215, "IDidNotSeeThatComing", "I did not see that coming!")                                        \
    PHRASE(216, "SoClose", "So close!")                                                                      \
    PHRASE(217, "WhatASurprise", "What a surprise!")                                                         \
    PHRASE(218, "BetterLuckNextTime", "Better luck next time!")                                              \
    PHRASE(219, "YouAreOnFire", "You are on fire!")                                                          \
    PHRASE(220, "MyLuckyDay", "My lucky day!")                                                               \
    PHRASE(221, "GoodDefence", "Good defence!")                                                              \
    PHRASE(300, "AnotherGame", "Another game?")                                                              \
    PHRASE(301, "AreYouReady", "Are you ready?")                                                             \
    PHRASE(302, "DoYouHaveNMJLcard", "Do you have the N M J L card?")                                        \
    PHRASE(303, "WhereAreYouFrom", "Where are you from?")                                                    \
    PHRASE(304, "ShallWeTakeABreak", "Shall we take a break?")                                               \
    PHRASE(305, "CanYouWaitAMinute", "Can you wait a minute?")                                               \
    PHRASE(306, "AreYouThere", "Are you there?")                                                             \
    PHRASE(307, "WhoseTurnIsIt", "Whose turn is it?")                                                        \
    PHRASE(308, "ShallWeBeFriends", "Shall we be friends?")                                                  \
    PHRASE(309, "DoYouPlayOften", "Do you play often?")                                                      \
    PHRASE(310, "HowDidYouDoThat", "How did you do that?")                                                   \
    PHRASE(311, "ShallWeInviteSomeone", "Shall we invite someone?")                                          \
    PHRASE(312, "SameTimeTomorrow", "Same time tomorrow?")                                                   \
    PHRASE(400, "Yes", "Yes.")                                                                               \
    PHRASE(401, "No", "No.")                                                                                 \
    PHRASE(402, "Maybe", "Maybe.")                                                                           \
    PHRASE(403, "Okay", "Okay.")                                                                             \
    PHRASE(404, "ThankYou", "Thank you!")                                                                    \
    PHRASE(405, "YouAreWelcome", "You are welcome!")                                                         \
    PHRASE(406, "LOL", "L O L!")                                                                             \
    PHRASE(407, "Sure", "Sure!")                                                                             \
    PHRASE(408, "NoProblem", "No problem!")                                                                  \
    PHRASE(409, "OfCourse", "Of course!")                                                                    \
    PHRASE(410, "IAgree", "I agree.")                                                                        \
    PHRASE(411, "NoThanks", "No, thanks.")                                                                   \
    PHRASE(413, "Sorry", "Sorry!")                                                                           \
    PHRASE(414, "ThanksForTheGame", "Thanks for the game!")                                                  \
    PHRASE(415, "ThanksEveryone", "Thanks, everyone!")                                                       \
    PHRASE(416, "ItWasFun", "It was fun!")                                                                   \
    PHRASE(417, "SeeYouLater", "See you later!")                                                             \
    PHRASE(418, "SeeYouTomorrow", "See you tomorrow!")                                                       \
    PHRASE(419, "GoodNight", "Good night!")                                                                  \
    PHRASE(420, "Goodbye", "Goodbye!")                                                                       \
    PHRASE(421, "TakeCare", "Take care!")                                                                    \
    PHRASE(422, "HaveANiceDay", "Have a nice day!")                                                          \
    PHRASE(423, "NeverMind", "Never mind.")                                                                  \
    PHRASE(424, "MyPleasure", "My pleasure!")                                                                \
    PHRASE(500, "HurryUpPlease", "Hurry up, please!")                                                        \
    PHRASE(501, "LetMeThink", "Let me think.")                                                               \
    PHRASE(502, "WhatBadTiles", "What bad tiles!")                                                           \
    PHRASE(503, "NoLuckToday", "No luck today.")                                                             \
    PHRASE(504, "MyMistake", "My mistake!")                                                                  \
    PHRASE(505, "WrongTile", "Wrong tile!")                                                                  \
    PHRASE(506, "MyConnectionIsSlow", "My connection is slow.")                                              \
    PHRASE(507, "SorryIWasAway", "Sorry, I was away.")                                                       \
    PHRASE(508, "BeRightBack", "Be right back!")                                                             \
    PHRASE(509, "IHaveToGo", "I have to go.")                                                                \
    PHRASE(510, "ThisIsMyLastGame", "This is my last game.")                                                 \
    PHRASE(511, "SomeoneIsAtTheDoor", "Someone is at the door.")
