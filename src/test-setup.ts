// What jsdom lacks and the phone toolkit expects.
