import { featherIcon, type IconComponent } from '../../../ui/icons';

export interface GuideSectionRecord {
  icon: IconComponent;
  title: string;
  body: string;
}

const TimerIcon = featherIcon('clock');

export const GUIDE_SECTIONS: readonly GuideSectionRecord[] = [
  {
    icon: featherIcon('check-square'),
    title: 'Practice a topic',
    body: 'In the Study tab, open Subject or Exam, go down to a subtopic and start practice. Tap an option to answer: you cannot take it back. If it is wrong, the question stays open, and you try again until you find the correct option. Then the explanation appears. Swipe up or down, or use the arrows, to move between questions. Switch on Auto, and the next question comes by itself after each correct answer.',
  },
  {
    icon: TimerIcon,
    title: 'Take a Test',
    body: 'Start a test from any subtopic, or build your own with Custom Test in the Revision Hub. You do not see what is right or wrong before you submit. A stopwatch runs, and you can flag a question to review it later. A correct answer gives 1 mark, and a wrong answer takes away 0.25. After you submit, you see your score, accuracy, time taken and a review of every answer. Then you can take the questions you got wrong again.',
  },
  {
    icon: featherIcon('zap'),
    title: 'Daily Quiz',
    body: 'The Play tab has a fresh set of questions in every period. Play it as practice or as a timed test, and choose a single subject if you like. Past periods stay open, so you can play them at any time. You can also choose what to work on: general questions, the ones you got wrong or the ones you got right.',
  },
  {
    icon: featherIcon('layers'),
    title: 'Flash Study',
    body: 'Learn with quick concept cards. Tap a card to flip between the concept and its answer, or show both together. When the answer is showing, rate yourself: “Knew it” or “Didn’t know”. This also marks the subtopic as read. The cards you bookmark make up your Flash Notes.',
  },
  {
    icon: featherIcon('edit-3'),
    title: 'Study Material',
    body: 'Read the full material of a topic. Select some text to highlight it in a colour, or tap the speaker to hear the material read aloud. Your highlights become Study Notes in the Revision Hub, and you can play all of them as audio.',
  },
  {
    icon: featherIcon('rotate-ccw'),
    title: 'Revision Hub',
    body: 'All your revision tools are here. To plan, use the Study Plan, the Syllabus Planner and the Revision Schedule, which brings a topic back after 1, 3, 7, 15 and 30 days. To test yourself, use Custom Test and Practice by Status. Question History keeps the questions you have bookmarked. Mistakes gives you your wrong answers again, and Power Check tests the ones you got right once more. Your Flash Notes, Study Notes, own notes and Sticky Notes are here too, with the to-do list, the Habit Tracker and Focus.',
  },
  {
    icon: featherIcon('bar-chart-2'),
    title: 'Analysis & Study Report',
    body: 'The Analysis tab shows your accuracy, your streaks, your strong and weak areas, a heatmap of your activity and a score for how ready you are for the exam. It also suggests what to do next. The Study Report shows your work by day, week, month or year.',
  },
  {
    icon: TimerIcon,
    title: 'Focus timer',
    body: 'Count your study time towards a daily goal. Choose the stopwatch, the pomodoro (study with short breaks) or the countdown. The Study Dock floats over every screen and keeps the timer, your pinned tasks and your notes close.',
  },
  {
    icon: featherIcon('calendar'),
    title: 'Plan your days',
    body: 'Put your weekly study hours in the Timetable, and your exam dates in Countdowns to see how many days are left. Use the Habit Tracker to build streaks, and the to-do list for tasks and reminders. The Today page brings your plan, revisions, quizzes and analysis together.',
  },
];
