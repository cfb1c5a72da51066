import type { ExamContent } from '../bank';
import { aptitude } from './civilServices/aptitude';
import { economy } from './civilServices/economy';
import { environment } from './civilServices/environment';
import { geography } from './civilServices/geography';
import { history } from './civilServices/history';
import { maharashtra } from './civilServices/maharashtra';
import { papers } from './civilServices/papers';
import { polity } from './civilServices/polity';
import { science } from './civilServices/science';
import { civilServices, rajyaseva } from './exams';
import { aptitude as aptitudeMarathi } from './rajyaseva/aptitude';
import { economy as economyMarathi } from './rajyaseva/economy';
import { environment as environmentMarathi } from './rajyaseva/environment';
import { geography as geographyMarathi } from './rajyaseva/geography';
import { history as historyMarathi } from './rajyaseva/history';
import { maharashtra as maharashtraMarathi } from './rajyaseva/maharashtra';
import { papers as papersMarathi } from './rajyaseva/papers';
import { polity as polityMarathi } from './rajyaseva/polity';
import { science as scienceMarathi } from './rajyaseva/science';

/** The content of every exam. */
export const library: ExamContent[] = [
  {
    exam: civilServices,
    subjects: [polity, history, geography, economy, science, environment, aptitude, maharashtra],
    papers,
  },
  {
    exam: rajyaseva,
    subjects: [
      polityMarathi,
      historyMarathi,
      geographyMarathi,
      maharashtraMarathi,
      economyMarathi,
      scienceMarathi,
      environmentMarathi,
      aptitudeMarathi,
    ],
    papers: papersMarathi,
  },
];
