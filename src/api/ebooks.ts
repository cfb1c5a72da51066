/**
 * Describes an eBook or a syllabus; only its id, kind and title are required.
 */
export interface EbookItem {
  _id: string;
  kind: 'ebook' | 'syllabus';
  title: string;
  subtitle?: string;
  pages?: number;
  sizeBytes?: number;
  createdAt?: string;
}
