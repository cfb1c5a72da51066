import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { baseApi } from '../../core/requests/baseApi';
import { languageTag, normalizeLanguageKey, type TextLanguage } from '../../share/language';

/** Describes a narration and the screen that started it. */
export interface NarrationMeta {
  title: string;
  subTitle: string;
  /** The player's title links to this route, and the screen recognises its own narration by it. */
  sourceRoute?: keyof ReactNavigation.RootParamList;
  sourceParams?: Record<string, unknown>;
  /** The exam's language: decides for texts that could be Hindi or Marathi. */
  language?: string;
  /** For a revision: the index of the question that each chunk belongs to, -1 for none. */
  revisionChunkToItem?: number[];
}

export interface NarrationPayload {
  content: string;
  /** Spoken one after the other; at least one. */
  chunks: string[];
  /** The language of each chunk. Without it, all chunks have the language of the whole content. */
  languages?: TextLanguage[];
  meta?: NarrationMeta;
}

interface SpeechSettings {
  /** 1 is the usual speed. */
  rate: number;
  pitch: number;
  volume: number;
  lang: string;
}

export interface AudioState {
  isPlaying: boolean;
  isPaused: boolean;
  isVisible: boolean;
  content: string | null;
  chunks: string[];
  /** The language of each chunk. */
  languages: TextLanguage[];
  /** Equals the number of chunks after the last one. */
  currentChunkIndex: number;
  totalChunks: number;
  meta: NarrationMeta;
  settings: SpeechSettings;
}

const initialState: AudioState = {
  isPlaying: false,
  isPaused: false,
  isVisible: false,
  content: null,
  chunks: [],
  languages: [],
  currentChunkIndex: 0,
  totalChunks: 0,
  meta: { title: '', subTitle: '' },
  settings: { rate: 1, pitch: 1, volume: 1, lang: 'mr-IN' },
};

function halt(state: AudioState) {
  state.isPlaying = false;
  state.isPaused = false;
}

const rewind = (state: AudioState) => {
  halt(state);
  state.currentChunkIndex = 0;
};

/** The app has one narration at a time: a screen starts it, the player controls it. */
const audioSlice = createSlice({
  name: 'audio',
  initialState,
  reducers: {
    initAudio(state, { payload }: PayloadAction<NarrationPayload>) {
      const { content, chunks, languages, meta } = payload;
      const whole = languageTag(content || chunks.join(' '), normalizeLanguageKey(meta?.language));
      state.content = content;
      state.chunks = chunks;
      state.languages = languages ?? chunks.map(() => whole);
      state.totalChunks = chunks.length;
      state.meta = meta ?? { title: 'Audio', subTitle: '' };
      state.currentChunkIndex = 0;
      state.isPlaying = true;
      state.isPaused = false;
      state.isVisible = true;
    },
    play(state) {
      state.isPlaying = true;
      state.isPaused = false;
    },
    pause(state) {
      state.isPlaying = false;
      state.isPaused = true;
    },
    /** Returns to the first chunk, and leaves the player visible. */
    stop: rewind,
    /** The last chunk has been spoken. */
    completePlayback: rewind,
    closePlayer(state) {
      state.isVisible = false;
      halt(state);
    },
    nextChunk(state) {
      if (state.currentChunkIndex < state.chunks.length) state.currentChunkIndex += 1;
      else halt(state);
    },
    prevChunk(state) {
      if (state.currentChunkIndex > 0) state.currentChunkIndex -= 1;
    },
    seekToChunk(state, { payload: index }: PayloadAction<number>) {
      if (index >= 0 && index < state.chunks.length) state.currentChunkIndex = index;
    },
    updateSettings(state, { payload }: PayloadAction<Partial<SpeechSettings>>) {
      Object.assign(state.settings, payload);
    },
  },
  // After a change of user or exam, the narration would belong to somebody else.
  extraReducers: (build) => build.addCase(baseApi.util.resetApiState, () => initialState),
});

export const audioReducer = audioSlice.reducer;
export const {
  initAudio,
  play,
  pause,
  stop,
  completePlayback,
  closePlayer,
  nextChunk,
  prevChunk,
  seekToChunk,
  updateSettings,
} = audioSlice.actions;
