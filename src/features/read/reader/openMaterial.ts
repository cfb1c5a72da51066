import type { StudyMaterial } from '../../../api/shapes/books';
import { plainText } from '../../../components/study/plainText';
import { joined } from '../../../core/fields';
import { OBJECT_ID_RE } from '../../../questions/question';

export type StudyModeParams = NonNullable<ReactNavigation.RootParamList['StudyMode']>;

/** A material that is there, and how the screen was opened. */
export interface OpenMaterial {
  params: StudyModeParams;
  material: StudyMaterial;
  /** The material's own, or else the one it was asked for with; can be empty. */
  subTopicId: string;
  /** Every position on the screen counts in it. */
  text: string;
  /** The titles of the subtopic, from the subject down. */
  breadcrumb: string;
}

/** Whoever knows only the titles asks for a subtopic with this. */
export const NO_SUBTOPIC = '0'.repeat(24);

export const isRealSubTopic = (id: string): boolean => OBJECT_ID_RE.test(id) && id !== NO_SUBTOPIC;

export const materialTitle = (params: StudyModeParams, material?: StudyMaterial): string =>
  material?.subTopic || params.title || 'Study Material';

/** Where the material belongs, as the service keeps it with what a user makes of it. */
export const placeOf = ({
  collectionName = '',
  mainTopic = '',
  topic = '',
  subTopic = '',
}: StudyMaterial) => ({ collectionName, mainTopic, topic, subTopic });

export function openMaterial(params: StudyModeParams, material: StudyMaterial): OpenMaterial {
  const { mainTopic, topic, subTopic } = material;
  return {
    params,
    material,
    subTopicId: material.subTopicId || params.subTopicId || '',
    text: plainText(material.studyMaterial),
    breadcrumb: joined([mainTopic, topic, subTopic], ' · '),
  };
}
