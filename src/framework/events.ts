/** Events that the framework raises on the shared channel. */
export const EventMessage = { GAME_ENTER: 'GameEnter', GAME_EXIT: 'GameExit', GAME_RESIZE: 'GameResize' } as const
