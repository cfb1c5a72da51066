export function buildVisualNotes(): void {}

export function setSavedBoxes(_keys: string[]): void {}
