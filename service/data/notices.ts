/**
 * Holds a fixed list of messages in English, Marathi and Hindi, each with a title, a text and in
 * some cases a place in the app to go to. Entries carry no time, id or language field, so their
 * position is the only sign of their age, and moving one changes what counts as newest. Answers to
 * queries share three title constants, one for each language, and have no link because the answer
 * is complete in the message. The other entries use a link when there is something to open, and
 * leave it out when they only report a correction.
 */
export interface Notice {
  /**
   * Titles repeat, since answers to different queries share one, so a title can't serve as a key
   * for a notice. It is written in the same language as its message.
   */
  title: string;
  /**
   * Plain text without markup or line breaks, from a single short sentence to a whole paragraph,
   * so its length can't be counted on. An answer repeats the question first, because the shared
   * title doesn't say which query it belongs to.
   */
  message: string;
  /**
   * A path that starts with a slash, without a host. Where a screen has several tabs, the query
   * picks one: '/revision?tab=mistakes' names the mistakes tab, while '/revision' alone names
   * none. Left out when the notice has nowhere to lead, so a reader of this field must allow for
   * undefined.
   */
  link?: string;
}

/**
 * Heads the answers written in English. A change here changes the title of all of them at once.
 */
const ANSWERED = 'Your query has been answered';
/**
 * The Marathi title, for answers whose message is in Marathi. It shares its script with the Hindi
 * one below, so the two are easy to swap by mistake: this one has 'तुमच्या' where the Hindi has
 * 'आपके'.
 */
const ANSWERED_MR = 'तुमच्या शंकेचे उत्तर आले आहे';
/**
 * The Hindi title, for answers whose message is in Hindi. Nothing checks that title and message
 * agree in language, so the right constant has to be picked by hand for each entry.
 */
const ANSWERED_HI = 'आपके प्रश्न का उत्तर आ गया है';

/** What the service writes to its users, the newest first. */
export const notices: Notice[] = [
  {
    title: ANSWERED,
    message:
      'Why can the Rajya Sabha not reject a Money Bill? Under Article 109 it may only recommend changes, and within 14 days. The Lok Sabha decides whether to accept them.',
  },
  {
    title: 'Time for a Power Check',
    message:
      'Some answers that you once knew well are starting to fade. A few minutes now bring them back.',
    link: '/revision?tab=power-check',
  },
  {
    title: 'आजची प्रश्नमंजुषा तयार आहे',
    message: 'आजचे २० प्रश्न तुमची वाट पाहत आहेत. वेळ: ३० मिनिटे.',
    link: '/quiz',
  },
  {
    title: ANSWERED_HI,
    message:
      'वित्त आयोग का गठन कौन करता है? संविधान के अनुच्छेद 280 के अनुसार राष्ट्रपति हर पाँच वर्ष में, या आवश्यकता होने पर उससे पहले, इसका गठन करते हैं। आयोग केंद्र और राज्यों के बीच करों के बँटवारे की सिफ़ारिश करता है।',
  },
  {
    title: "This week's test is open",
    message:
      'Three papers are out: what you know, what you got wrong, and new ground. You can submit each of them once.',
    link: '/quiz',
  },
  {
    title: 'Chapters are due for revision',
    message: 'Your schedule has work for today. Start with the chapter that has waited longest.',
    link: '/revision?tab=revision-schedule',
  },
  {
    title: ANSWERED_MR,
    message:
      'महाराष्ट्रातील सर्वात उंच शिखर कोणते? कळसूबाई (१,६४६ मीटर) हे सह्याद्रीतील आणि महाराष्ट्रातील सर्वात उंच शिखर आहे. प्रश्नाचे स्पष्टीकरण आम्ही सुधारले आहे.',
  },
  {
    title: 'A polity question was corrected',
    message:
      'An explanation gave the wrong year for the 42nd Amendment. It now reads 1976. Your answer was marked correctly all along.',
  },
  {
    title: 'Your weekly report is ready',
    message:
      'See how much you practised, where your accuracy rose and which subject deserves the next hour.',
    link: '/report',
  },
  {
    title: 'गलतियों को दोबारा हल करें',
    message:
      'जिन प्रश्नों में आपसे गलती हुई थी, वे फिर से अभ्यास के लिए तैयार हैं। लगातार दो बार सही उत्तर दीजिए, और वे सूची से हट जाएँगे।',
    link: '/revision?tab=mistakes',
  },
  {
    title: 'New study notes: the monsoon',
    message:
      'The chapter now has a flow chart of the Arabian Sea branch and a table that compares it with the Bay of Bengal branch.',
    link: '/subject/geography',
  },
  {
    title: ANSWERED,
    message:
      'Is the Attorney General a member of Parliament? No. Under Article 88 the Attorney General may speak in both Houses and sit on their committees, but may not vote.',
  },
  {
    title: 'उजळणीची वेळ झाली',
    message: 'आज उजळणीसाठी काही प्रकरणे बाकी आहेत. सर्वात जास्त दिवस राहिलेल्या प्रकरणापासून सुरुवात करा.',
    link: '/revision?tab=revision-schedule',
  },
  {
    title: 'Old mistakes are ready for another try',
    message: 'Answer them right twice in a row, and they leave the list.',
    link: '/revision?tab=mistakes',
  },
  {
    title: 'पिछले हफ़्ते की रिपोर्ट तैयार है',
    message: 'देखिए कि आपने कितना अभ्यास किया, किस विषय में सुधार हुआ और अगले हफ़्ते किस पर ध्यान देना है।',
    link: '/report',
  },
  {
    title: 'Plan the month ahead',
    message:
      'A look at the syllabus planner now saves a rush later. Move what you could not finish to a day that has room.',
    link: '/revision?tab=syllabus-planner',
  },
  {
    title: ANSWERED,
    message:
      'Why does the Reserve Bank raise the repo rate against inflation? Banks then pay more to borrow, loans grow dearer, people and firms spend less, and the pressure on prices eases.',
  },
  {
    title: 'नवीन टिपणे: महाराष्ट्रातील नद्या',
    message: 'गोदावरी, भीमा, कृष्णा आणि तापी यांच्या उपनद्यांचा तक्ता आता भूगोलाच्या टिपणांत आहे.',
    link: '/subject/geography',
  },
  {
    title: ANSWERED_HI,
    message:
      'पंचायती राज को संवैधानिक दर्जा किस संशोधन से मिला? 73वें संशोधन अधिनियम, 1992 से। यह 24 अप्रैल 1993 को लागू हुआ।',
  },
  {
    title: 'Your weekly papers are marked',
    message:
      'Look at the questions that you left blank first. A blank costs no marks, but it shows where the next ones are.',
    link: '/quiz',
  },
  {
    title: 'Flash cards for the bus',
    message: 'Five minutes are enough for a round. The cards that you save stay together.',
    link: '/revision?tab=flash-notes',
  },
  {
    title: 'साप्ताहिक चाचणी सुरू झाली',
    message: 'या आठवड्याच्या तीन प्रश्नपत्रिका तयार आहेत. प्रत्येक प्रश्नपत्रिका एकदाच सादर करता येते.',
    link: '/quiz',
  },
  {
    title: 'A better explanation',
    message:
      'Several of you asked about the duty to give children from 6 to 14 opportunities for education. It was not among the first ten fundamental duties: the 86th Amendment added it in 2002 as Article 51A(k). The explanation now says so.',
  },
  {
    title: 'छोटी आदत, बड़ा असर',
    message: 'रोज़ बीस मिनट का अभ्यास भी महीने में दस घंटे बन जाता है। आज की आदत पूरी कीजिए।',
    link: '/habits',
  },
  {
    title: 'Does your timetable still fit?',
    message:
      'When your days change, change the blocks too. A plan that you keep beats a perfect one.',
    link: '/timetable',
  },
  {
    title: ANSWERED,
    message:
      'Which river is called Dakshin Ganga? The Godavari, the longest river of peninsular India. Some books give the name to the Kaveri as well, so the question now also mentions the length, 1,465 km.',
  },
  {
    title: ANSWERED_MR,
    message:
      'सत्यशोधक समाजाची स्थापना कधी झाली? महात्मा जोतीराव फुले यांनी २४ सप्टेंबर १८७३ रोजी पुणे येथे केली. प्रश्नातील वर्ष आता बरोबर आहे.',
  },
  {
    title: 'Past papers, year by year',
    message:
      'Questions from past papers now show their exam and year, so you can see what returns.',
    link: '/exam',
  },
  {
    title: 'नए नोट्स: भारतीय अर्थव्यवस्था',
    message: 'राजकोषीय घाटे और राजस्व घाटे का अंतर अब एक उदाहरण के साथ समझाया गया है।',
    link: '/subject/economy',
  },
  {
    title: 'Pin what you keep forgetting',
    message: 'A sticky note can float over every screen. Four of them fit at a time.',
    link: '/revision?tab=sticky-notes',
  },
  {
    title: ANSWERED,
    message:
      'Who elects the Vice-President? The members of both Houses of Parliament, nominated members included. State legislatures take no part, unlike in the election of the President.',
  },
  {
    title: 'मागील आठवड्याचा अहवाल तयार आहे',
    message: 'किती सराव झाला, कोणत्या विषयात प्रगती झाली आणि पुढे कशावर भर द्यायचा, ते पाहा.',
    link: '/report',
  },
  {
    title: 'Start the timer, then the chapter',
    message: 'The focus timer adds up your study time day by day, so you see a good week grow.',
    link: '/revision?tab=focus',
  },
  {
    title: 'आज की प्रश्नोत्तरी तैयार है',
    message: 'आज के 20 प्रश्न आपका इंतज़ार कर रहे हैं। समय: 30 मिनट।',
    link: '/quiz',
  },
  {
    title: 'Make a test of your own',
    message:
      'Choose the subjects and the number of questions. Only questions that are new to you come up.',
    link: '/revision?tab=custom-test',
  },
  {
    title: ANSWERED,
    message:
      'Does a Governor have a fixed term? Article 156 names five years, but the Governor holds office during the pleasure of the President and can be replaced earlier.',
  },
  {
    title: 'जुन्या चुका पुन्हा सोडवा',
    message: 'चुकलेले प्रश्न पुन्हा सरावासाठी तयार आहेत. सलग दोनदा बरोबर उत्तर दिल्यावर ते यादीतून निघून जातात.',
    link: '/revision?tab=mistakes',
  },
  {
    title: 'Thirty days before the exam',
    message:
      'Stop collecting new material. Go through your mistakes first, then the chapters that your schedule brings up, and write one full paper a week at the hour of the real exam. Sleep as you will on the day before it. What you revise three times now is worth more than a new book that you read once.',
    link: '/revision',
  },
  {
    title: ANSWERED_HI,
    message: 'लोकसभा अध्यक्ष अपना त्यागपत्र किसे देते हैं? अनुच्छेद 94 के अनुसार उपाध्यक्ष को।',
  },
  {
    title: 'Your highlights in one place',
    message:
      'Everything that you marked while reading is listed by subject, with your notes beside it.',
    link: '/revision?tab=study-notes',
  },
  {
    title: 'Three tasks are enough',
    message: 'Write down what today must bring, give one of them high priority and begin there.',
    link: '/revision?tab=todo',
  },
  {
    title: 'अभ्यासाचे नियोजन करा',
    message: 'परीक्षेची तारीख आणि विषय निवडा; रोजचा अभ्यास आपोआप वाटून दिला जाईल.',
    link: '/revision?tab=syllabus-planner',
  },
  {
    title: 'How many days are left?',
    message: 'Add the date of your exam, and the countdown keeps it in sight.',
    link: '/countdowns',
  },
  {
    title: 'अपनी परीक्षा चुनिए',
    message: 'प्रश्न, नोट्स और पाठ्यक्रम आपकी परीक्षा के अनुसार दिखाए जाते हैं। परीक्षा कभी भी बदली जा सकती है।',
    link: '/profile',
  },
  {
    title: 'Welcome to Corvanta',
    message: 'Begin with one subject that you like. Ten questions today are a start.',
    link: '/today',
  },
];
