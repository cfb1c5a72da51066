import type { StudyMaterial } from '../../../api/shapes/books';
import { plainText } from '../../../components/study/plainText';
import { displayText } from '../../../core/displayText';
import { joined, listOf } from '../../../core/fields';
import { OBJECT_ID_RE } from '../../../questions/question';

export type StudyModeParams = NonNullable<ReactNavigation.RootParamList['StudyMode']>;

/** A loaded material, and the parameters with which the screen was opened. */
export interface OpenMaterial {
  params: StudyModeParams;
  material: StudyMaterial;
  /** The material's own id, or else that of the parameters. May be empty. */
  subTopicId: string;
  /** The plain text to which all positions refer; empty for a material of visual notes alone. */
  text: string;
  /** The titles of the subtopic, from the subject down. */
  breadcrumb: string;
}

/** Stands for an unknown id in a request that names the subtopic only by its titles. */
export const NO_SUBTOPIC = '0'.repeat(24);

export const isRealSubTopic = (id: string): boolean => OBJECT_ID_RE.test(id) && id !== NO_SUBTOPIC;

export const materialTitle = (params: StudyModeParams, material?: StudyMaterial): string =>
  material?.subTopic || params.title || 'Study Material';

/** The titles that the service stores with highlights, bookmarks and queries about the material. */
export const placeOf = ({
  collectionName = '',
  mainTopic = '',
  topic = '',
  subTopic = '',
}: StudyMaterial) => ({ collectionName, mainTopic, topic, subTopic });

export function openMaterial(params: StudyModeParams, material: StudyMaterial): OpenMaterial {
  const { mainTopic, topic, subTopic } = material;
  const text = plainText(material.studyMaterial);
  return {
    params,
    material,
    subTopicId: material.subTopicId || params.subTopicId || '',
    text: text.trim() && text,
    breadcrumb: joined([mainTopic, topic, subTopic].map(displayText), ' · '),
  };
}

export const studyAidsOf = ({ mnemonics, examTraps, comparisonTables }: StudyMaterial): unknown[] =>
  [mnemonics, examTraps, comparisonTables].flatMap(listOf);

export const isEmptyMaterial = ({ text, material }: OpenMaterial): boolean =>
  !text && !listOf(material.blocks).length && !studyAidsOf(material).length;
