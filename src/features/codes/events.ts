declare module '@/platform/events' {
  interface AppEvents {
    /** A request to activate codes was approved or refused. */
    activationDecided: void
    /** The stock balance of an external code was saved. */
    saveExternalCodeUpdata: void
  }
}

export {}
