export function buildStudyAids(): void {}
