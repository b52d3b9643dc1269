import type { Component } from 'vue'
import { Container } from '../../blocks/Container'
import { defineScreen, type Extras } from '../../platform'

/** A container that always hosts the same screen. */
export const hosting = (title: () => string, address: string, handOn?: (given: Extras) => Extras): Component =>
  defineScreen(view => () => <Container title={title()} address={address} extras={handOn?.(view.extras)} />)
