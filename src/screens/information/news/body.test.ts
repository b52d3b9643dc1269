import { beforeEach, expect, test } from 'vitest'
import { storage } from '#platform'
import { bodyOf } from './body'

const packed = (markup: string): string =>
  escape(markup.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;'))

beforeEach(() => storage.set('$Kestrav_server', 'https://county.example/app'))

test.for([
  ['<p>春季 &lt; <b>100%</b></p>', '<p>春季 &lt; <b>100%</b></p>'],
  ['<p style="text-align: right;">一月</p>', '<p style="text-align: right;">一月</p>'],
  ['<p onclick="steal()">甲</p><script>steal()</script>', '<p>甲</p>'],
  ['<p style="position: fixed; width: 900px; color: red;">一月</p>', '<p style="color: red;">一月</p>'],
  ['<img src="x" onerror="steal()">', '<img src="https://county.example/app/x">'],
  ['<img src="/upload/1.jpg">', '<img src="https://county.example/upload/1.jpg">'],
  ['<a href="javascript:steal()">乙</a>', '<a>乙</a>'],
  ['<a href="data:text/html,<script>steal()</script>">乙</a>', '<a>乙</a>'],
  ['<a href="tel:110">乙</a>', '<a>乙</a>'],
  ['<a href="#note">乙</a>', '<a>乙</a>'],
  ['<a href="https://example.org/a?b=1">丙</a>', '<a href="https://example.org/a?b=1">丙</a>'],
  ['<form action="https://evil.example"><input name="pwd">丁</form>', '丁'],
  ['<iframe srcdoc="<p>己</p>"></iframe><svg onload="steal()"><a href="javascript:steal()">己</a></svg>', ''],
  ['<style>.page-bar{display:none}</style><p class="waiting" id="app">戊</p>', '<p>戊</p>'],
])('%s shows as %s', ([markup, shown]) => {
  expect(bodyOf(packed(markup as string))).toBe(shown)
})

test('markup that comes as such leaves only its text, and no body shows nothing', () => {
  expect(bodyOf('<p>公告<b>一</b></p>')).toBe('公告一')
  expect(bodyOf(undefined)).toBe('')
  expect(bodyOf('100%')).toBe('100%')
})
