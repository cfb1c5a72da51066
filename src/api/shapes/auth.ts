import { z } from 'zod';
import {
  answered,
  count,
  counts,
  done,
  enveloped,
  id,
  text,
  texts,
  type Answers,
  type Received,
} from './common';

export const examContext = z.strictObject({
  ...texts('country', 'exam', 'language', 'dataName'),
  name: text.optional(),
  title: text.optional(),
});

export const authUser = z.strictObject({
  _id: id,
  ...texts('name', 'email'),
  role: z.enum(['admin', 'user']),
  selectedExam: examContext.optional(),
});

const signedIn = answered({ user: authUser, accessToken: text });

const subTopic = z.strictObject({
  subTopicTitle: text,
  subTopicId: id,
  ...counts('questionCount', 'pyqCount'),
  pyqYears: z.array(count),
});
const topic = z.strictObject({
  topicTitle: text,
  questionCount: count,
  subTopics: z.array(subTopic),
});
const mainTopic = z.strictObject({ mainTopic: text, questionCount: count, topics: z.array(topic) });

export const authAnswers = {
  registerUser: signedIn,
  loginUser: signedIn,
  getCurrentUser: answered({ user: authUser, accessToken: text.optional() }),
  logoutUser: done,
  refreshAccessToken: enveloped(z.strictObject({ accessToken: text })),
  googleAuth: signedIn,
  getCategories: answered({
    dataName: text,
    categories: z.strictObject({ subject: z.array(mainTopic), exam: z.array(mainTopic) }),
  }),
  submitFeedback: done,
  deleteAccount: done,
  forgotPassword: done,
  resetPassword: done,
};
export type AuthAnswers = Answers<typeof authAnswers>;

/** An entry of which only the title is sure to arrive. */
type Titled<Entry, Title extends keyof Entry> = Pick<Entry, Title> & Received<Omit<Entry, Title>>;

export type CategorySubTopic = Titled<z.infer<typeof subTopic>, 'subTopicTitle'> & {
  /** Some subtopics have this in place of `subTopicId`. */
  _id?: string;
};

/** A chapter of a subject, or a paper of an exam. Without subtopics it is itself the unit of study. */
export interface CategoryTopic {
  topicTitle: string;
  questionCount?: number;
  subTopics?: CategorySubTopic[];
}

export interface CategoryMain {
  mainTopic: string;
  questionCount?: number;
  topics?: CategoryTopic[];
}

/** The syllabus of one content set. */
export interface CategoryTree {
  dataName?: string;
  categories: { subject: CategoryMain[]; exam: CategoryMain[] };
}

export const registration = z.object({ name: text.default(''), ...texts('email', 'password') });
export const login = z.object(texts('email', 'password'));
export const feedback = z.object({
  message: text.trim().min(1, 'Please enter a message'),
  ...texts('name', 'email'),
});
export type Registration = z.infer<typeof registration>;
export type Login = z.infer<typeof login>;
export type Feedback = z.infer<typeof feedback>;
